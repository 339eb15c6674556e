using System.Globalization;

namespace Gacha;

/// <summary>A row with the chance of a rarity.</summary>
public sealed class GachaRateRowUI : Row
{
    private readonly Label rateTxt;

    public GachaRateRowUI(RarityEnum rarity)
    {
        var style = TextStyle.Strong with { Size = 38, Color = RarityService.GetTextColor(rarity) };
        rateTxt = new Label(style);
        Height = 106;
        Background = "ui/row";
        Padding = (14, 8, 30, 12);
        Gap = 26;
        Children =
        [
            new Picture($"ui/rarity_{rarity}") { Size = 74, Anchor = Anchor.Middle },
            new Label(Text(rarity.ToString()), style) { Grow = 1 },
            rateTxt,
        ];
    }

    public void UpdateRate(float rate) => rateTxt.Text = rate.ToString("0.####", CultureInfo.CurrentCulture) + "%";
}
