using Character;
using Player;

namespace UI;

/// <summary>A mark on the bar of a hero's levels: the bonuses for owning the hero from that level on.</summary>
public sealed class HeroChangeOwnedEffectItem : BaseButtonUI
{
    private const float Side = 72;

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
        Fill = Palette.Ink;
        Children =
        [
            ring,
            new Node { Floats = true, Anchor = Anchor.Fill, Margin = 9, Corner = (Side / 2) - 9, Fill = Palette.Panel },
            icons,
            levelUnlockTxt,
        ];
    }

    /// <summary>Shows the bonuses from a level on.</summary>
    public void InitData(IReadOnlyList<HeroOwnedEffectLevelCsv> gifts, bool isUnlocked)
    {
        // Two icons are smaller, and overlap diagonally.
        icons.DestroyChildren();
        foreach (var (at, gift) in gifts.Index())
        {
            icons.Add(new Picture(LoadSpriteService.LoadStatIcon((StatType)gift.Effect.EffectTargetId))
            {
                Size = gifts.Count > 1 ? 34 : 46,
                Anchor = gifts.Count == 1 ? Anchor.Middle : at == 0 ? Anchor.TopLeft : Anchor.BottomRight,
            });
        }

        ring.Fill = isUnlocked ? Palette.Gold : Palette.Edge;
        icons.Alpha = isUnlocked ? 1 : 0.45f;
        levelUnlockTxt.Active = !isUnlocked;
        levelUnlockTxt.Text = $"{gifts[0].OwnedEffectLevel}";
    }
}
