using SkiaSharp;

namespace UI;

/// <summary>A very large word, golden or silver, with a light and a dark outline.</summary>
internal sealed class BigWord : Box
{
    private static readonly TextStyle DarkStyle = new()
    {
        Heavy = true,
        Color = Palette.Ink,
        Outline = 0.16f,
        IsSolid = true,
        LineHeight = 1.2f,
    };

    private static readonly TextStyle GoldStyle = DarkStyle with
    {
        Color = new SKColor(0xFFFFF0A8),
        LowerColor = new SKColor(0xFFFF9A2E),
        Outline = 0.045f,
        OutlineColor = new SKColor(0xFFFFFDF0),
        IsSolid = false,
    };

    private static readonly TextStyle SilverStyle = GoldStyle with
    {
        Color = SKColors.White,
        LowerColor = new SKColor(0xFF8F95D2),
    };

    public BigWord(string word, float size, bool isSilver = false)
    {
        MaxWidth = 900;

        // The strokes of Chinese characters are so close together that a full outline would fill the gaps.
        var frontStyle = isSilver ? SilverStyle : GoldStyle;
        var outline = word.Any(static letter => letter >= '\u2E80') ? frontStyle.Outline / 2 : frontStyle.Outline;
        Children = [MakeLayer(word, DarkStyle with { Size = size }), MakeLayer(word, frontStyle with { Size = size, Outline = outline })];
    }

    private static Label MakeLayer(string word, TextStyle style) => new(word, style) { Align = TextAlign.Center };
}
