using System.Numerics;

namespace Engine;

/// <summary>
/// A label for a short text, such as a number, that may change every frame without allocating memory.
/// </summary>
public class NumberLabel : Node
{
    private readonly char[] characters = new char[32];
    private int textLength;
    private TextStyle style;
    private TextAlign align;
    private float textWidth;

    public NumberLabel(TextStyle? style = null, string text = "")
    {
        this.style = (style ?? TextStyle.Row).Readable;
        Set(text);
    }

    public TextStyle Style
    {
        get => style;
        set
        {
            if (style != value)
            {
                style = value.Readable;
                MeasureText();
            }
        }
    }

    public TextAlign Align
    {
        get => align;
        set => align = value;
    }

    public ReadOnlySpan<char> Text => characters.AsSpan(0, textLength);

    /// <summary>Shows a text. What is longer than 32 characters is cut off.</summary>
    public void Set(ReadOnlySpan<char> newText)
    {
        newText = newText[..Math.Min(newText.Length, characters.Length)];
        if (!newText.SequenceEqual(Text))
        {
            newText.CopyTo(characters);
            textLength = newText.Length;
            MeasureText();
        }
    }

    public void Set(long number)
    {
        Span<char> digits = stackalloc char[20];
        number.TryFormat(digits, out var count);
        Set(digits[..count]);
    }

    protected override Vector2 MeasureContent(Vector2 room) => new(textWidth, style.Size * style.LineHeight);

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        var room = ContentArea;
        var height = style.Size * style.LineHeight;
        var x = align switch
        {
            TextAlign.Center => room.MidX,
            TextAlign.Right => room.Right,
            _ => room.Left,
        };

        if (textWidth <= room.Width + 1)
        {
            painter.DrawNumber(Text, style, x, room.MidY - (height / 2), align);
            return;
        }

        // Too long for its room: the text is squeezed to fit, but stays high enough to be read.
        var widthScale = room.Width / textWidth;
        painter.Push(Matrix3x2.CreateScale(
            widthScale, Math.Clamp(TextStyle.SmallestSize / style.Size, widthScale, 1), new Vector2(x, room.MidY)));
        painter.DrawNumber(Text, style, x, room.MidY - (height / 2), align);
        painter.Pop();
    }

    private void MeasureText()
    {
        var scale = Game.Canvas.Scale;
        var width = MathF.Ceiling(GlyphCache.For(style, scale, scale).Measure(Text));
        if (width != textWidth)
        {
            textWidth = width;
            Invalidate();
        }
    }
}
