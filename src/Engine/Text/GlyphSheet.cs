using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>Ready glyphs of one style at one scale, for short texts that change all the time.</summary>
/// <remarks>
/// To draw a text, draw first the outlines of all its characters and then their fills: a neighbour's outline must not
/// lie on a fill. A character goes to (pen - Margin, top - Margin), where the pen moves on by its advance. Pen and top
/// belong on whole pixels while the text rests.
/// </remarks>
internal sealed class GlyphSheet
{
    private const string Usual = "0123456789.,+-/%:x×ABCDEFGHIJKLMNOPQRSTUVWXYZ ";
    private const int Columns = 1024;

    /// <summary>How far signs lean out of their own width, and marks out of their line, as a share of the size.</summary>
    private const float Overhang = 0.08f;
    private const int MostSheets = 64;

    [ThreadStatic]
    private static Dictionary<(TextStyle Style, float Scale), GlyphSheet>? sheets;

    private readonly TextStyle style;
    private readonly Dictionary<char, SheetGlyph> glyphs = [];
    private readonly float rowHeight;
    private SKPoint next;
    private SKImage? image;
    private SKPaint? brush;

    private GlyphSheet(TextStyle style, float scale)
    {
        this.style = style;
        Scale = scale;
        Margin = MathF.Ceiling((style.Outline + Overhang) * style.Size * scale) / scale;
        rowHeight = MathF.Ceiling(((style.LineHeight * style.Size) + (2 * Margin)) * scale);
        foreach (var character in Usual)
        {
            Add(character);
        }
    }

    /// <summary>The pixels of the sheet. Asking for a new character replaces them; what was there stays in its place.</summary>
    public SKImage Image => image ??= Render();

    /// <summary>Draws with the pixels of the sheet.</summary>
    public SKPaint Brush => brush ??= Sheet.MakeBrush(Image);

    /// <summary>How many pixels of the sheet one unit of the text takes.</summary>
    public float Scale { get; }

    /// <summary>How far a glyph's picture reaches beyond its place to the left and above, in units of the text.</summary>
    public float Margin { get; }

    /// <summary>The glyph of a character.</summary>
    public SheetGlyph this[char character] =>
        glyphs.TryGetValue(character, out var glyph) ? glyph : Add(character);

    /// <summary>The sheet to draw a style with.</summary>
    /// <param name="style">How the text looks.</param>
    /// <param name="scale">How many pixels one unit takes where the text is drawn.</param>
    /// <param name="canvasScale">The same where nothing is enlarged: there the sheet fits pixel by pixel.</param>
    public static GlyphSheet For(TextStyle style, float scale, float canvasScale)
    {
        // A text that grows or shrinks uses one sheet for each quarter of an octave, never enlarged.
        var step = Math.Clamp(MathF.Ceiling((MathF.Log2(scale / canvasScale) * 4) - 0.01f), -16, 12);
        var key = (style, canvasScale * MathF.Pow(2, step / 4));
        sheets ??= [];
        if (!sheets.TryGetValue(key, out var sheet))
        {
            // A window that is being resized asks for ever new ones.
            if (sheets.Count == MostSheets)
            {
                sheets.Clear();
            }

            sheets[key] = sheet = new GlyphSheet(key.style, key.Item2);
        }

        return sheet;
    }

    /// <summary>The width of a text.</summary>
    public float Measure(ReadOnlySpan<char> text)
    {
        var width = 0f;
        foreach (var character in text)
        {
            width += this[character].Advance;
        }

        return width;
    }

    private SheetGlyph Add(char character)
    {
        // Whole pixels, so that a text which starts on one is sharp to its end.
        var advance = MathF.Round(Shaping.Shape(character.ToString(), style.Heavy)[0].Advance * style.Size * Scale);
        var width = advance + (2 * Margin * Scale);
        var outlined = style.Outline > 0;
        if (next.X + (outlined ? 2 * width : width) > Columns)
        {
            next = new SKPoint(0, next.Y + rowHeight);
        }

        var outline = outlined ? SKRect.Create(next.X, next.Y, width, rowHeight) : SKRect.Empty;
        var fill = SKRect.Create(next.X + outline.Width, next.Y, width, rowHeight);
        next.X = fill.Right;
        image = null;
        brush = null;
        return glyphs[character] = new SheetGlyph(outline, fill, advance / Scale);
    }

    private SKImage Render()
    {
        using var bitmap = new SKBitmap(new SKImageInfo(Columns, (int)(next.Y + rowHeight)));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        var outline = style with { Color = style.OutlineColor, LowerColor = null };
        var bare = style with { Outline = 0 };
        foreach (var (character, glyph) in glyphs)
        {
            Draw(canvas, glyph.Fill, new TextBlock(character.ToString(), bare));
            if (!glyph.Outline.IsEmpty)
            {
                Draw(canvas, glyph.Outline, new TextBlock(character.ToString(), outline));
                Hollow(MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan()), SKRectI.Round(glyph.Outline),
                    SKRectI.Round(glyph.Fill));
            }
        }

        bitmap.SetImmutable();
        return SKImage.FromBitmap(bitmap);
    }

    /// <summary>Takes out of an outline what the fill covers, so that it does not shine through one that fades.</summary>
    private static void Hollow(Span<uint> pixels, SKRectI outline, SKRectI fill)
    {
        for (var y = 1; y < outline.Height - 1; y++)
        {
            var to = pixels.Slice(((outline.Top + y) * Columns) + outline.Left, outline.Width);
            var from = ((fill.Top + y) * Columns) + fill.Left;
            for (var x = 1; x < to.Length - 1; x++)
            {
                // A pixel less than the fill, so that no gap shows between the two.
                var covered = to[x] == 0 ? 0 : Math.Min(
                    Math.Min(pixels[from + x] >> 24, Math.Min(pixels[from + x - 1] >> 24, pixels[from + x + 1] >> 24)),
                    Math.Min(pixels[from + x - Columns] >> 24, pixels[from + x + Columns] >> 24));
                var left = 256 - covered;
                to[x] = (((to[x] & 0xFF00FF) * left >> 8) & 0xFF00FF) | (((to[x] >> 8) & 0xFF00FF) * left & 0xFF00FF00);
            }
        }
    }

    private void Draw(SKCanvas canvas, SKRect cell, TextBlock text)
    {
        canvas.Save();
        canvas.ClipRect(cell);
        canvas.Translate(cell.Left, cell.Top);
        canvas.Scale(Scale);
        text.Draw(canvas, Margin, Margin, 1);
        canvas.Restore();
    }
}
