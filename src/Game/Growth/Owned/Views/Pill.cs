using SkiaSharp;

namespace Owned;

/// <summary>A word or two on a coloured pill, such as a rarity.</summary>
public sealed class Pill : Box
{
    private const float BorderWidth = 4;

    public Pill(string text, SKColor color)
    {
        Height = 50;
        CornerRadius = 25;
        Fill = Palette.Ink;
        Padding = BorderWidth;
        Children =
        [
            new Box
            {
                CornerRadius = 25 - BorderWidth,
                Fill = color,
                Padding = (22, 0),
                Align = Anchor.Middle,
                Children = [new Label(text, TextStyle.Row with { Size = 28, Outline = 0.15f })],
            },
        ];
    }
}
