using Character;
using SkiaSharp;

namespace Owned;

/// <summary>A stat and what something does for it. What one more level would add stands beside it.</summary>
public sealed class BonusRow : Row
{
    private readonly Label valueTxt = new(TextStyle.Row with { Size = 35, Outline = 0.11f });
    private readonly Label gainTxt = new(TextStyle.Row with { Size = 26, Color = new SKColor(0xFF8CF06A) });

    public BonusRow(StatType stat)
    {
        Height = 94;
        Padding = (10, 4, 26, 12);
        Gap = 20;
        Background = "ui/row";
        Children =
        [
            new Box
            {
                Size = 76,
                Background = "ui/well",
                Children = [new Picture(LoadSpriteService.LoadStatIcon(stat)) { Size = 60, Anchor = Anchor.Middle }],
            },
            new Label(TextStyle.Row with { Size = 34, Outline = 0.11f })
            {
                Text = LocalizeService.GetLocalizedString(stat.ToString()),
                Grow = 1,
            },
            gainTxt,
            valueTxt,
        ];
    }

    /// <param name="value">What it does now.</param>
    /// <param name="gain">What one more level adds, or an empty text.</param>
    public void SetData(string value, string gain = "")
    {
        valueTxt.Text = value;
        gainTxt.Text = gain;
        gainTxt.Active = gain.Length > 0;
    }
}
