using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>The pixels of a sprite that was rasterised ("baked"). Transparent margins are cut off.</summary>
/// <remarks>
/// Around the picture is a border of one pixel, which smooth scaling mixes with the outermost pixels. Where a sprite
/// joins others, the border repeats its last pixels, and isn't drawn: there is no seam between the two. Elsewhere the
/// border is transparent, and is drawn: the picture has soft edges when it is rotated.
/// </remarks>
/// <param name="Bitmap">The pixels with the border.</param>
/// <param name="VisiblePart">The part of the bitmap to draw.</param>
/// <param name="Area">The part of the drawing that <paramref name="VisiblePart"/> shows, in the drawing's units.</param>
internal sealed record BakedPixels(SKBitmap Bitmap, SKRect VisiblePart, SKRect Area) : IDisposable
{
    /// <summary>The largest width and height of a picture, in pixels.</summary>
    public const int LargestSide = 4096;

    private const int BlurredRows = 3;

    /// <summary>Rasterises a sprite.</summary>
    /// <param name="drawing">The sprite's drawing.</param>
    /// <param name="sprite">The sprite.</param>
    /// <param name="scale">The pixels per unit of the drawing.</param>
    /// <param name="colorType">The pixel format.</param>
    public static BakedPixels Bake(Drawing drawing, Sprite sprite, float scale, SKColorType colorType)
    {
        var box = sprite.Box;
        var source = sprite.Source;
        scale = Math.Min(scale, LargestSide / Math.Max(box.Width, box.Height));
        var width = Math.Max(1, (int)MathF.Round(box.Width * scale));
        var height = Math.Max(1, (int)MathF.Round(box.Height * scale));
        float scaleX = width / box.Width, scaleY = height / box.Height;
        var pictureArea = SKRectI.Create(1, 1, width, height);
        using var bitmap = new SKBitmap(new SKImageInfo(width + 2, height + 2));
        using (var canvas = new SKCanvas(bitmap))
        {
            canvas.Clear();
            canvas.ClipRect(pictureArea);
            canvas.Translate(1, 1);
            canvas.Scale(scaleX, scaleY);
            canvas.Translate(-box.Left, -box.Top);
            var elements = source.Elements is { } indices ? Array.ConvertAll(indices, index => drawing.Elements[index]) : null;
            new DrawingPen(drawing, canvas, Ramps.ParseSwap(source.Ramps), elements).Draw(source.IsMirrored);
        }

        var filledArea = sprite.NinePatchEdges is null ? FindFilledArea(bitmap, pictureArea) : pictureArea;
        var baked = Crop(bitmap, filledArea, source.IsTile ? pictureArea : SKRectI.Empty, colorType);
        var area = baked.Area;
        return baked with
        {
            Area = SKRect.Create(box.Left + ((area.Left - 1) / scaleX), box.Top + ((area.Top - 1) / scaleY),
                area.Width / scaleX, area.Height / scaleY),
        };
    }

    /// <summary>Returns one transparent pixel, for a picture that cannot be drawn.</summary>
    public static BakedPixels CreateTransparent()
    {
        var pixel = new SKBitmap(new SKImageInfo(1, 1));
        pixel.Erase(SKColors.Transparent);
        return new BakedPixels(pixel, SKRect.Create(1, 1), SKRect.Empty);
    }

    /// <summary>Returns a second object for the same memory. Each of the two has to be disposed of.</summary>
    public BakedPixels Share()
    {
        var secondBitmap = new SKBitmap();
        Bitmap.ExtractSubset(secondBitmap, SKRectI.Create(Bitmap.Width, Bitmap.Height));
        return this with { Bitmap = secondBitmap };
    }

    public void Dispose() => Bitmap.Dispose();

    /// <summary>Copies the filled part of a bitmap with its border.</summary>
    /// <param name="source">The bitmap.</param>
    /// <param name="filledArea">The part that isn't transparent.</param>
    /// <param name="tileArea">The rectangle at whose edges the sprite joins others, or an empty one.</param>
    /// <param name="colorType">The pixel format of the copy.</param>
    private static BakedPixels Crop(SKBitmap source, SKRectI filledArea, SKRectI tileArea, SKColorType colorType)
    {
        var joinsLeft = filledArea.Left == tileArea.Left;
        var joinsTop = filledArea.Top == tileArea.Top;
        var joinsRight = filledArea.Right == tileArea.Right;
        var joinsBottom = filledArea.Bottom == tileArea.Bottom;
        var cropArea = SKRectI.Inflate(filledArea, 1, 1);
        var visibleArea = new SKRectI(cropArea.Left + (joinsLeft ? 1 : 0), cropArea.Top + (joinsTop ? 1 : 0),
            cropArea.Right - (joinsRight ? 1 : 0), cropArea.Bottom - (joinsBottom ? 1 : 0));
        var croppedBitmap = new SKBitmap(new SKImageInfo(cropArea.Width, cropArea.Height, colorType));
        using (var sourcePixels = source.PeekPixels())
        {
            sourcePixels.ReadPixels(croppedBitmap.Info, croppedBitmap.GetPixels(), croppedBitmap.RowBytes, cropArea.Left, cropArea.Top);
        }

        RepeatEdges(GetPixels(croppedBitmap), cropArea.Width, joinsLeft, joinsTop, joinsRight, joinsBottom);
        croppedBitmap.SetImmutable();
        var visiblePart = visibleArea;
        visiblePart.Offset(-cropArea.Left, -cropArea.Top);
        return new BakedPixels(croppedBitmap, visiblePart, visibleArea);
    }

    /// <summary>
    /// Returns the bounds of all pixels that aren't transparent, or a single pixel if there are none.
    /// </summary>
    public static SKRectI FindFilledArea(SKBitmap bitmap, SKRectI area)
    {
        var pixels = GetPixels(bitmap);
        var filledArea = new SKRectI(area.Right, area.Bottom, area.Left, area.Top);
        for (var y = area.Top; y < area.Bottom; y++)
        {
            var row = pixels.Slice((y * bitmap.Width) + area.Left, area.Width);
            var firstFilledIndex = row.IndexOfAnyExcept(0u);
            if (firstFilledIndex >= 0)
            {
                filledArea.Left = Math.Min(filledArea.Left, area.Left + firstFilledIndex);
                filledArea.Right = Math.Max(filledArea.Right, area.Left + row.LastIndexOfAnyExcept(0u) + 1);
                filledArea.Top = Math.Min(filledArea.Top, y);
                filledArea.Bottom = y + 1;
            }
        }

        return filledArea.Right > filledArea.Left ? filledArea : SKRectI.Create(area.Left, area.Top, 1, 1);
    }

    /// <summary>
    /// Returns the largest run of rows that are opaque across the whole width, in the drawing's units.
    /// </summary>
    public (float Top, float Bottom) FindOpaqueRows()
    {
        var visiblePart = SKRectI.Round(VisiblePart);
        var pixels = GetPixels(Bitmap);
        (int Top, int Bottom) largest = (visiblePart.Top, visiblePart.Top);
        for (int y = visiblePart.Top, top = y; y < visiblePart.Bottom; y++)
        {
            // The opacity is the uppermost byte of a pixel.
            if (pixels.Slice((y * Bitmap.Width) + visiblePart.Left, visiblePart.Width).ContainsAnyInRange(0u, 0xFEFFFFFF))
            {
                top = y + 1;
            }
            else if (y + 1 - top > largest.Bottom - largest.Top)
            {
                largest = (top, y + 1);
            }
        }

        // The outermost opaque rows are left out, because scaling mixes them with rows that are not opaque.
        var unitsPerPixel = Area.Height / VisiblePart.Height;
        return (Area.Top + ((largest.Top - VisiblePart.Top + (largest.Top > visiblePart.Top ? BlurredRows : 0)) * unitsPerPixel),
            Area.Top + ((largest.Bottom - VisiblePart.Top - (largest.Bottom < visiblePart.Bottom ? BlurredRows : 0)) * unitsPerPixel));
    }

    private static Span<uint> GetPixels(SKBitmap bitmap) => MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());

    /// <summary>Copies the outermost pixels into the border on the given sides.</summary>
    private static void RepeatEdges(Span<uint> pixels, int width, bool left, bool top, bool right, bool bottom)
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
