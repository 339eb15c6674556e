using SkiaSharp;

namespace UI;

/// <summary>One thing that the hero wears, or the place for it.</summary>
public sealed class HeroEquipmentItemDetail : BaseButtonUI
{
    private readonly Picture icon = new() { Size = 116 };
    private readonly Picture gearIconType = new() { Size = 38 };
    private readonly Label gearLevelTxt = new(TextStyle.Row with { Size = 28, Outline = 0.14f })
    {
        Floats = true,
        Anchor = Anchor.BottomLeft,
        Margin = (16, 0, 0, 8),
    };

    public HeroEquipmentItemDetail()
    {
        Size = 170;
        Children =
        [
            icon,
            new Box
            {
                Size = 56,
                Corner = 28,
                Fill = new SKColor(0xFF1B1236),
                Floats = true,
                Anchor = Anchor.BottomRight,
                Offset = new(8, 6),
                Align = Anchor.Middle,
                Children = [new Node { Size = 46, Corner = 23, Fill = new SKColor(0xFF2E2668) }, gearIconType],
            },
            gearLevelTxt,
        ];
    }

    /// <summary>Shows what is worn.</summary>
    /// <param name="iconSprite">Its picture, or that of the empty place.</param>
    /// <param name="raritySprite">The card behind it.</param>
    /// <param name="iconTypeSprite">The badge of its kind.</param>
    /// <param name="gearLevel">Its level.</param>
    /// <param name="enableLevel">Whether there is anything that has a level.</param>
    public void InitData(string iconSprite, string raritySprite, string iconTypeSprite, int gearLevel, bool enableLevel)
    {
        icon.Key = iconSprite;
        Background = raritySprite;
        gearIconType.Key = iconTypeSprite;
        gearLevelTxt.Active = enableLevel;
        gearLevelTxt.Text = LocalizeService.GetLocalizedString(LocalizeConstant.LV_X, gearLevel);
    }
}
