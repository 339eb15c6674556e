using SkiaSharp;

namespace Engine;

/// <summary>A laid-out text: shaped, wrapped and measured once, drawn many times.</summary>
/// <remarks>Colour tags such as &lt;color=#FFD35A&gt;...&lt;/color&gt; count as no characters on the screen.</remarks>
public sealed class TextBlock
{
    /// <param name="text">The text, with colour tags and line breaks.</param>
    /// <param name="style">How it looks where no tag says otherwise.</param>
    /// <param name="width">Where lines wrap; infinite for none.</param>
    /// <param name="align">How lines lie within the width.</param>
    /// <param name="maxLines">The most lines; what is beyond ends in an ellipsis. 0 for any number.</param>
    public TextBlock(string text, TextStyle style, float width = float.PositiveInfinity,
        TextAlign align = TextAlign.Left, int maxLines = 0)
    {
        Text = text;
        Style = style;
    }

    public string Text { get; }

    public TextStyle Style { get; }

    /// <summary>The width of the longest line.</summary>
    public float Width => throw new NotImplementedException();

    public float Height => throw new NotImplementedException();

    public int LineCount => throw new NotImplementedException();

    /// <summary>The widest that a word without a break takes.</summary>
    public float LongestWord => throw new NotImplementedException();

    /// <summary>The index in <see cref="Text"/>, tags included, of the character at a point, or -1.</summary>
    public int CharacterAt(float x, float y) => throw new NotImplementedException();

    /// <summary>The boxes of a run of characters of <see cref="Text"/>, one for each line it touches.</summary>
    public IReadOnlyList<SKRect> Boxes(int start, int length) => throw new NotImplementedException();

    /// <summary>The same text as large as fits one line of a width, never below a size.</summary>
    public static TextBlock Shrunk(string text, TextStyle style, float width, float smallest = 22,
        TextAlign align = TextAlign.Left) => throw new NotImplementedException();
}
