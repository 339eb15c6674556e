using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Engine;

/// <summary>A text whose colour tags were read and removed.</summary>
/// <remarks>
/// A tag is &lt;color=X&gt;...&lt;/color&gt;. X is a name from the list below, #RRGGBB or #RRGGBBAA, with or without
/// quotation marks. Tags can be nested. A tag with an unknown colour changes nothing, and is removed too.
/// </remarks>
internal sealed class Markup
{
    private const string OpeningTag = "<color=";
    private const string ClosingTag = "</color>";

    // The named colours are variants that are readable on panels.
    private static readonly Dictionary<string, SKColor> ColorsByName = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = SKColors.White,
        ["black"] = Palette.Ink,
        ["grey"] = Palette.Muted,
        ["gray"] = Palette.Muted,
        ["yellow"] = Palette.Gold,
        ["gold"] = Palette.Gold,
        ["orange"] = new SKColor(0xFFFFA928),
        ["red"] = Palette.Warning,
        ["green"] = Palette.Good,
        ["blue"] = new SKColor(0xFF67BBFF),
        ["purple"] = new SKColor(0xFFB878FF),
    };

    // The index of each character in the text with its tags, or null if there are no tags.
    private readonly int[]? sourceIndices;
    private readonly int sourceLength;

    private Markup(string text, int[]? sources, int sourceLength, List<(int Start, SKColor? Color)> colors)
    {
        Text = text;
        sourceIndices = sources;
        this.sourceLength = sourceLength;
        Colors = colors;
    }

    /// <summary>The text without its tags.</summary>
    public string Text { get; }

    /// <summary>The index in <see cref="Text"/> at which each colour begins. Null is the colour of the style.</summary>
    public List<(int Start, SKColor? Color)> Colors { get; }

    public static Markup Read(string source)
    {
        if (!source.Contains('<'))
        {
            return new Markup(source, null, source.Length, []);
        }

        var text = new StringBuilder(source.Length);
        var sourceIndices = new List<int>(source.Length);
        var colors = new List<(int, SKColor?)>();
        var openColors = new Stack<SKColor?>();
        for (var i = 0; i < source.Length;)
        {
            var remainingText = source.AsSpan(i);
            if (remainingText.StartsWith(OpeningTag, StringComparison.OrdinalIgnoreCase) && remainingText.IndexOf('>') is > 0 and var end)
            {
                openColors.Push(ParseColor(remainingText[OpeningTag.Length..end]) ?? (openColors.TryPeek(out var outer) ? outer : null));
                colors.Add((text.Length, openColors.Peek()));
                i += end + 1;
            }
            else if (remainingText.StartsWith(ClosingTag, StringComparison.OrdinalIgnoreCase))
            {
                openColors.TryPop(out _);
                colors.Add((text.Length, openColors.TryPeek(out var outer) ? outer : null));
                i += ClosingTag.Length;
            }
            else
            {
                sourceIndices.Add(i);
                text.Append(source[i++]);
            }
        }

        return new Markup(text.ToString(), [.. sourceIndices], source.Length, colors);
    }

    /// <summary>Returns the colour of a character of <see cref="Text"/>, or null for the colour of the style.</summary>
    public SKColor? ColorOf(int index)
    {
        SKColor? color = null;
        foreach (var change in Colors)
        {
            if (change.Start > index)
            {
                break;
            }

            color = change.Color;
        }

        return color;
    }

    /// <summary>Converts an index in the text with its tags to one in <see cref="Text"/>.</summary>
    public int ToTextIndex(int sourceIndex)
    {
        if (sourceIndices is null)
        {
            return Math.Clamp(sourceIndex, 0, sourceLength);
        }

        var foundIndex = Array.BinarySearch(sourceIndices, sourceIndex);
        return foundIndex < 0 ? ~foundIndex : foundIndex;
    }

    private static SKColor? ParseColor(ReadOnlySpan<char> value)
    {
        value = value.Trim().Trim('"');
        if (value is not ['#', .. var digits])
        {
            return ColorsByName.GetAlternateLookup<ReadOnlySpan<char>>().TryGetValue(value, out var named) ? named : null;
        }

        if (!uint.TryParse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var number))
        {
            return null;
        }

        return digits.Length switch
        {
            6 => new SKColor(0xFF000000 | number),
            8 => new SKColor((number >> 8) | (number << 24)),
            _ => null,
        };
    }
}
