using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>Cached glyphs of one style at one scale, for short texts that change all the time.</summary>
/// <remarks>
/// <see cref="Painter.DrawNumber"/> shows how to use it: first draw the outlines of all characters and then their
/// fills, as the outline of a character must not cover its neighbours. A character is drawn at (x - Margin, y -
/// Margin), where x grows by the advance of each character.
/// </remarks>
internal sealed class GlyphCache
{
    // How far glyphs may extend beyond their advance and their line, as a share of the size.
    private const float Overhang = 0.08f;
    private const int MaxCaches = 64;

    [ThreadStatic]
    private static Dictionary<(TextStyle Style, float Scale), GlyphCache>? caches;

    private readonly TextStyle style;
    private readonly Dictionary<char, CachedGlyph> glyphs = [];

    private GlyphCache(TextStyle style, float scale)
    {
        this.style = style;
        Scale = scale;
        Margin = MathF.Ceiling((style.Outline + Overhang) * style.Size * scale) / scale;
    }

    /// <summary>The pixels per unit of the text.</summary>
    public float Scale { get; }

    /// <summary>The distance between the edges of a glyph's pixels and of its line and advance, in units.</summary>
    public float Margin { get; }

    /// <summary>Returns the glyph of a character. Its pixels may not be on a page yet.</summary>
    public CachedGlyph this[char character]
    {
        get
        {
            if (!glyphs.TryGetValue(character, out var glyph))
            {
                // Advances are whole pixels, so that a text that starts on one is sharp to its end.
                var advance = MathF.Round(Shaping.Shape(character.ToString(), style.Heavy)[0].Advance * style.Size * Scale);
                var margins = 2 * Margin * Scale;
                var size = new SKSizeI((int)(advance + margins),
                    (int)MathF.Ceiling((style.LineHeight * style.Size * Scale) + margins));
                glyphs[character] = glyph = new CachedGlyph(character, advance / Scale, size);
            }

            return glyph;
        }
    }

    /// <summary>Returns the cache to draw a style with.</summary>
    /// <param name="style">The style of the text.</param>
    /// <param name="scale">The pixels per unit with which the text is drawn.</param>
    /// <param name="canvasScale">The scale of the canvas, in which texts are drawn pixel for pixel.</param>
    public static GlyphCache For(TextStyle style, float scale, float canvasScale)
    {
        // Each doubling of the scale has four caches, so that a text that grows or shrinks needs few. Glyphs are shrunk
        // to fit, never enlarged.
        var scaleStep = Math.Clamp(MathF.Ceiling((MathF.Log2(scale / canvasScale) * 4) - 0.01f), -16, 12);
        var key = (style, canvasScale * MathF.Pow(2, scaleStep / 4));
        caches ??= [];
        if (!caches.TryGetValue(key, out var cache))
        {
            // While the window is resized, each frame needs new caches.
            if (caches.Count == MaxCaches)
            {
                caches.Clear();
            }

            caches[key] = cache = new GlyphCache(key.style, key.Item2);
        }

        return cache;
    }

    /// <summary>Returns the width of a text in units.</summary>
    public float Measure(ReadOnlySpan<char> text)
    {
        var width = 0f;
        foreach (var character in text)
        {
            width += this[character].Advance;
        }

        return width;
    }

    /// <summary>Draws the pixels of a glyph.</summary>
    public SKBitmap Render(CachedGlyph glyph, SKColorType colorType)
    {
        var fillArea = SKRectI.Create(style.Outline > 0 ? glyph.Size.Width : 0, 0, glyph.Size.Width, glyph.Size.Height);
        var bitmap = new SKBitmap(new SKImageInfo(fillArea.Right, fillArea.Bottom, colorType));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        Draw(canvas, fillArea, glyph.Character, style with { Outline = 0 });
        if (style.Outline > 0)
        {
            Draw(canvas, SKRectI.Create(glyph.Size), glyph.Character, style with { Color = style.OutlineColor, LowerColor = null });
            RemoveCovered(MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan()), glyph.Size);
        }

        return bitmap;
    }

    /// <summary>
    /// Removes the part of an outline that its fill, which lies beside it in the bitmap, will cover. Otherwise it would
    /// show through a text that fades.
    /// </summary>
    private static void RemoveCovered(Span<uint> pixels, SKSizeI size)
    {
        var rowLength = 2 * size.Width;
        for (var y = 1; y < size.Height - 1; y++)
        {
            var outlineRow = pixels.Slice(y * rowLength, size.Width);
            var fillStart = (y * rowLength) + size.Width;
            for (var x = 1; x < outlineRow.Length - 1; x++)
            {
                // The removed part is a pixel smaller than the fill, so that there is no gap between the two.
                var coveredAlpha = outlineRow[x] == 0 ? 0 : Math.Min(
                    Math.Min(pixels[fillStart + x] >> 24, Math.Min(pixels[fillStart + x - 1] >> 24, pixels[fillStart + x + 1] >> 24)),
                    Math.Min(pixels[fillStart + x - rowLength] >> 24, pixels[fillStart + x + rowLength] >> 24));
                var remainingAlpha = 256 - coveredAlpha;
                outlineRow[x] = (((outlineRow[x] & 0xFF00FF) * remainingAlpha >> 8) & 0xFF00FF) |
                    (((outlineRow[x] >> 8) & 0xFF00FF) * remainingAlpha & 0xFF00FF00);
            }
        }
    }

    private void Draw(SKCanvas canvas, SKRectI cell, char character, TextStyle style)
    {
        canvas.Save();
        canvas.ClipRect(cell);
        canvas.Translate(cell.Left, cell.Top);
        canvas.Scale(Scale);
        new TextBlock(character.ToString(), style).Draw(canvas, Margin, Margin, 1);
        canvas.Restore();
    }
}
