using System.Globalization;
using SkiaSharp;

namespace Engine;

/// <summary>Reads the colours of SVG files, such as #F80, #FF8800, orange or rgb(255, 136, 0).</summary>
internal static class CssColor
{
    /// <summary>Returns the colour, or null if the text is none.</summary>
    public static SKColor? Read(string text)
    {
        text = text.Trim();
        if (text.StartsWith('#'))
        {
            // SVG has the digits of the alpha last, Skia first.
            var digits = text.Length switch
            {
                5 => text[4..] + text[1..4],
                9 => text[7..] + text[1..7],
                _ => text[1..],
            };
            return SKColor.TryParse(digits, out var color) ? color : null;
        }

        if (text.StartsWith("rgb", StringComparison.OrdinalIgnoreCase) && text.EndsWith(')'))
        {
            return ReadChannels(text[(text.IndexOf('(') + 1)..^1].Split([' ', ',', '/'], StringSplitOptions.RemoveEmptyEntries));
        }

        var namedColor = System.Drawing.Color.FromName(text.Replace("grey", "gray", StringComparison.OrdinalIgnoreCase));
        return namedColor is { IsKnownColor: true, IsSystemColor: false } ? new SKColor((uint)namedColor.ToArgb()) : null;
    }

    private static SKColor? ReadChannels(string[] parts)
    {
        if (parts.Length is not (3 or 4))
        {
            return null;
        }

        Span<byte> channels = [0, 0, 0, 255];
        for (var i = 0; i < parts.Length; i++)
        {
            var isPercentage = parts[i].EndsWith('%');
            if (!float.TryParse(parts[i].AsSpan().TrimEnd('%'), NumberStyles.Float, CultureInfo.InvariantCulture, out var channel))
            {
                return null;
            }

            channels[i] = (byte)MathF.Round(Math.Clamp(channel * (isPercentage ? 2.55f : i == 3 ? 255 : 1), 0, 255));
        }

        return new SKColor(channels[0], channels[1], channels[2], channels[3]);
    }
}
