using Character;
using Player;

namespace UI;

/// <summary>A mark on the bar of a hero's levels: the bonuses for owning the hero from that level on.</summary>
public sealed class HeroChangeOwnedEffectItem : BaseButtonUI
{
    private const float ButtonSize = 72;

    private readonly Node circle = new() { Floats = true, Anchor = Anchor.Fill, Margin = 4, CornerRadius = (ButtonSize / 2) - 4 };
    private readonly Box icons = new() { Floats = true, Anchor = Anchor.Fill, Margin = 10 };
    private readonly Label levelUnlockTxt = new(TextStyle.Row with { Size = 25, Outline = 0.2f })
    {
        Floats = true,
        Anchor = Anchor.Bottom,
        Offset = new Vector2(0, 18),
    };

    public HeroChangeOwnedEffectItem()
    {
        Size = ButtonSize;
        CornerRadius = ButtonSize / 2;
        Fill = Palette.Ink;
        Children =
        [
            circle,
            new Node { Floats = true, Anchor = Anchor.Fill, Margin = 9, CornerRadius = (ButtonSize / 2) - 9, Fill = Palette.Panel },
            icons,
            levelUnlockTxt,
        ];
    }

    /// <summary>Shows the bonuses that a hero gives from a level on.</summary>
    public void InitData(IReadOnlyList<HeroOwnedEffectLevelCsv> bonuses, bool isUnlocked)
    {
        // If there are two bonuses, their icons are smaller and overlap diagonally.
        icons.DestroyChildren();
        foreach (var (index, bonus) in bonuses.Index())
        {
            icons.Add(new Picture(LoadSpriteService.LoadStatIcon((StatType)bonus.Effect.EffectTargetId))
            {
                Size = bonuses.Count > 1 ? 34 : 46,
                Anchor = bonuses.Count == 1 ? Anchor.Middle : index == 0 ? Anchor.TopLeft : Anchor.BottomRight,
            });
        }

        circle.Fill = isUnlocked ? Palette.Gold : Palette.Edge;
        icons.Alpha = isUnlocked ? 1 : 0.45f;
        levelUnlockTxt.Active = !isUnlocked;
        levelUnlockTxt.Text = $"{bonuses[0].OwnedEffectLevel}";
    }
}
