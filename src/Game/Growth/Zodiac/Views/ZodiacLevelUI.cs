using SkiaSharp;

namespace Zodiac;

/// <summary>The level of the zodiac, and the progress to the next one.</summary>
public sealed class ZodiacLevelUI : Row
{
    private const float BadgeSize = 132;
    private static readonly SKColor BadgeColor = new(0xFF4A3FB0);

    private readonly NumberLabel levelTxt = new(TextStyle.Title with { Size = 56 }) { Anchor = Anchor.Middle, MaxWidth = BadgeSize - 48 };
    private readonly Label expTxt = new(TextStyle.Strong with { Color = Palette.Secondary });
    private readonly ProgressBar expFill = new(BarStyle.Gold) { Height = 40 };

    public ZodiacLevelUI()
    {
        Gap = 30;
        Children =
        [
            new Box
            {
                Size = BadgeSize,
                CornerRadius = BadgeSize / 2,
                Fill = Palette.Ink,
                Children =
                [
                    new Node { Size = BadgeSize - 10, CornerRadius = (BadgeSize - 10) / 2, Fill = Palette.Gold, Anchor = Anchor.Middle },
                    new Node { Size = BadgeSize - 30, CornerRadius = (BadgeSize - 30) / 2, Fill = BadgeColor, Anchor = Anchor.Middle },
                    levelTxt,
                ],
            },
            new Column
            {
                Grow = 1,
                Gap = 8,
                Children =
                [
                    new Row
                    {
                        Children =
                        [
                            new Label(Text(LocalizeConstant.ZODIAC_LEVEL), TextStyle.Heading) { Grow = 1 }, expTxt,
                        ],
                    },
                    expFill,
                ],
            },
        ];
    }

    /// <summary>Shows the present level. The bar glides to the present experience.</summary>
    public void LoadData()
    {
        var service = PlayerService.ZodiacService;
        var (exp, neededExp) = service.GetZodiacCurrentExpByMaxExp();
        var isMaxLevel = service.GetZodiacLevel() >= service.Config.Levels.Count;
        levelTxt.Set(service.GetZodiacLevel());
        expTxt.Text = isMaxLevel ? Text(LocalizeConstant.MAX_LEVEL_REACH) : $"{exp}/{neededExp}";
        expFill.GlideTo(isMaxLevel ? 1 : (float)exp / neededExp);
    }
}
