using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// The pixels of a baked sprite with a border of one pixel, so that smooth scaling finds the right neighbours.
/// </summary>
/// <param name="Bitmap">The pixels, border included.</param>
/// <param name="From">The part of them to draw.</param>
/// <param name="Area">What that part covers, in the drawing's units.</param>
internal sealed record BakedPixels(SKBitmap Bitmap, SKRect From, SKRect Area) : IDisposable
{
    public const int LargestSide = 4096;

    private const int BlurredRows = 3;

    /// <param name="drawing">The sprite's drawing.</param>
    /// <param name="sprite">What to bake.</param>
    /// <param name="scale">How many pixels one unit takes.</param>
    /// <param name="colors">The pixel format that the target takes fastest.</param>
    public static BakedPixels Bake(Drawing drawing, Sprite sprite, float scale, SKColorType colors)
    {
        var box = sprite.Box;
        var source = sprite.Source;
        scale = Math.Min(scale, LargestSide / Math.Max(box.Width, box.Height));
        var width = Math.Max(1, (int)MathF.Round(box.Width * scale));
        var height = Math.Max(1, (int)MathF.Round(box.Height * scale));
        float scaleX = width / box.Width, scaleY = height / box.Height;
        var inner = SKRectI.Create(1, 1, width, height);
        using var whole = new SKBitmap(new SKImageInfo(width + 2, height + 2));
        using (var canvas = new SKCanvas(whole))
        {
            canvas.Clear();
            canvas.ClipRect(inner);
            canvas.Translate(1, 1);
            canvas.Scale(scaleX, scaleY);
            canvas.Translate(-box.Left, -box.Top);
            var elements = source.Elements is { } places ? Array.ConvertAll(places, place => drawing.Elements[place]) : null;
            new DrawingPen(drawing, canvas, Ramps.Swap(source.Ramps), elements).Draw(source.IsMirrored);
        }

        var filled = sprite.Slice is null ? FindFilled(whole, inner) : inner;
        var baked = Cut(whole, filled, source.Joins ? inner : SKRectI.Empty, colors);
        var area = baked.Area;
        return baked with
        {
            Area = SKRect.Create(box.Left + ((area.Left - 1) / scaleX), box.Top + ((area.Top - 1) / scaleY),
                area.Width / scaleX, area.Height / scaleY),
        };
    }

    /// <summary>One transparent pixel, for a picture that cannot be drawn.</summary>
    public static BakedPixels Nothing()
    {
        var clear = new SKBitmap(new SKImageInfo(1, 1));
        clear.Erase(SKColors.Transparent);
        return new BakedPixels(clear, SKRect.Create(1, 1), SKRect.Empty);
    }

    /// <summary>Returns the same pixels for a second owner. Each of the two disposes of its own.</summary>
    public BakedPixels Share()
    {
        var shared = new SKBitmap();
        Bitmap.ExtractSubset(shared, SKRectI.Create(Bitmap.Width, Bitmap.Height));
        return this with { Bitmap = shared };
    }

    public void Dispose() => Bitmap.Dispose();

    // Sprites that join others end sharply at the edges of their box, and their last pixels are repeated beyond, so
    // that there is no seam. Everything else fades out into the border, so that it can be turned without a jagged edge.
    private static BakedPixels Cut(SKBitmap whole, SKRectI filled, SKRectI joins, SKColorType colors)
    {
        var left = filled.Left == joins.Left;
        var top = filled.Top == joins.Top;
        var right = filled.Right == joins.Right;
        var bottom = filled.Bottom == joins.Bottom;
        var crop = SKRectI.Inflate(filled, 1, 1);
        var shown = new SKRectI(crop.Left + (left ? 1 : 0), crop.Top + (top ? 1 : 0), crop.Right - (right ? 1 : 0),
            crop.Bottom - (bottom ? 1 : 0));
        var cut = new SKBitmap(new SKImageInfo(crop.Width, crop.Height, colors));
        using (var all = whole.PeekPixels())
        {
            all.ReadPixels(cut.Info, cut.GetPixels(), cut.RowBytes, crop.Left, crop.Top);
        }

        Repeat(Pixels(cut), crop.Width, left, top, right, bottom);
        cut.SetImmutable();
        var from = shown;
        from.Offset(-crop.Left, -crop.Top);
        return new BakedPixels(cut, from, shown);
    }

    /// <summary>
    /// Returns the bounds of all pixels that aren't transparent, or a single pixel if there are none.
    /// </summary>
    public static SKRectI FindFilled(SKBitmap bitmap, SKRectI inner)
    {
        var pixels = Pixels(bitmap);
        var filled = new SKRectI(inner.Right, inner.Bottom, inner.Left, inner.Top);
        for (var y = inner.Top; y < inner.Bottom; y++)
        {
            var row = pixels.Slice((y * bitmap.Width) + inner.Left, inner.Width);
            var first = row.IndexOfAnyExcept(0u);
            if (first >= 0)
            {
                filled.Left = Math.Min(filled.Left, inner.Left + first);
                filled.Right = Math.Max(filled.Right, inner.Left + row.LastIndexOfAnyExcept(0u) + 1);
                filled.Top = Math.Min(filled.Top, y);
                filled.Bottom = y + 1;
            }
        }

        return filled.Right > filled.Left ? filled : SKRectI.Create(inner.Left, inner.Top, 1, 1);
    }

    /// <summary>
    /// Returns the largest run of rows that are opaque across the whole width, in the drawing's units.
    /// </summary>
    public (float Top, float Bottom) FindOpaqueRows()
    {
        var part = SKRectI.Round(From);
        var pixels = Pixels(Bitmap);
        (int Top, int Bottom) most = (part.Top, part.Top);
        for (int y = part.Top, top = y; y < part.Bottom; y++)
        {
            // The opacity is the uppermost byte of a pixel.
            if (pixels.Slice((y * Bitmap.Width) + part.Left, part.Width).ContainsAnyInRange(0u, 0xFEFFFFFF))
            {
                top = y + 1;
            }
            else if (y + 1 - top > most.Bottom - most.Top)
            {
                most = (top, y + 1);
            }
        }

        // The outermost of these rows are left out, as scaling mixes them with their neighbours.
        var unit = Area.Height / From.Height;
        return (Area.Top + ((most.Top - From.Top + (most.Top > part.Top ? BlurredRows : 0)) * unit),
            Area.Top + ((most.Bottom - From.Top - (most.Bottom < part.Bottom ? BlurredRows : 0)) * unit));
    }

    private static Span<uint> Pixels(SKBitmap bitmap) => MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());

    /// <summary>Copies the outermost pixels into the border, on these sides.</summary>
    private static void Repeat(Span<uint> pixels, int width, bool left, bool top, bool right, bool bottom)
    {
        for (var row = pixels; (left || right) && row.Length > 0; row = row[width..])
        {
            row[0] = left ? row[1] : row[0];
            row[width - 1] = right ? row[width - 2] : row[width - 1];
        }

        if (top)
        {
            pixels.Slice(width, width).CopyTo(pixels);
        }

        if (bottom)
        {
            pixels[^(2 * width)..^width].CopyTo(pixels[^width..]);
        }
    }
}
