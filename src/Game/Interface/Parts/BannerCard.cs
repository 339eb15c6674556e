using SkiaSharp;

namespace UI;

/// <summary>A large card in the colour of a rarity, with turning rays, for a character at full length.</summary>
public sealed class BannerCard : Box
{
    private const float BorderWidth = 12;

    private readonly Picture card = new() { Fit = PictureFit.Stretch };

    public BannerCard() => Children =
    [
        card,
        new Box
        {
            Margin = BorderWidth,
            CornerRadius = 20,
            Clips = true,
            Children = [new Rays("ui/beam") { Tint = new Tint(new SKColor(0x60FFF0C0)), Length = 1.2f }],
        },
    ];

    /// <summary>The key of the card's picture.</summary>
    public string CardBackground
    {
        set => card.Key = value;
    }
}
