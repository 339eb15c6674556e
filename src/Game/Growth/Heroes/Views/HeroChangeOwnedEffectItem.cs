using Character;
using Player;
using SkiaSharp;

namespace UI;

/// <summary>A mark on the way of a hero's levels: what the hero gives to all from there on.</summary>
public sealed class HeroChangeOwnedEffectItem : BaseButtonUI
{
    private const float Side = 72;
    private static readonly SKColor Ink = new(0xFF1B1236);
    private static readonly SKColor Gold = new(0xFFFFD35A);
    private static readonly SKColor Dark = new(0xFF5348AC);

    private readonly Node ring = new() { Floats = true, Anchor = Anchor.Fill, Margin = 4, Corner = (Side / 2) - 4 };
    private readonly Box icons = new() { Floats = true, Anchor = Anchor.Fill, Margin = 10 };
    private readonly Label levelUnlockTxt = new(TextStyle.Row with { Size = 25, Outline = 0.2f })
    {
        Floats = true,
        Anchor = Anchor.Bottom,
        Offset = new Vector2(0, 18),
    };

    public HeroChangeOwnedEffectItem()
    {
        Size = Side;
        Corner = Side / 2;
        Fill = Ink;
        Children =
        [
            ring,
            new Node { Floats = true, Anchor = Anchor.Fill, Margin = 9, Corner = (Side / 2) - 9, Fill = new SKColor(0xFF3A2F86) },
            icons,
            levelUnlockTxt,
        ];
    }

    /// <summary>Shows what there is from a level on.</summary>
    public void InitData(IReadOnlyList<HeroOwnedEffectLevelCsv> gifts, bool isUnlocked)
    {
        // Two lie one behind the other.
        icons.DestroyChildren();
        foreach (var (at, gift) in gifts.Index())
        {
            icons.Add(new Picture(LoadSpriteService.LoadStatIcon((StatType)gift.Effect.EffectTargetId))
            {
                Size = gifts.Count > 1 ? 34 : 46,
                Anchor = gifts.Count == 1 ? Anchor.Middle : at == 0 ? Anchor.TopLeft : Anchor.BottomRight,
            });
        }

        ring.Fill = isUnlocked ? Gold : Dark;
        icons.Alpha = isUnlocked ? 1 : 0.45f;
        levelUnlockTxt.Active = !isUnlocked;
        levelUnlockTxt.Text = $"{gifts[0].OwnedEffectLevel}";
    }
}
