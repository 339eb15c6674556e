using System.Buffers;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>A texture with one picture, or with many, which can be drawn in one batch.</summary>
internal sealed class AtlasPage : IDisposable
{
    /// <summary>
    /// The transparent pixels around each picture. Without them, neighbours would mix at their edges when they are
    /// scaled or rotated.
    /// </summary>
    /// <remarks>
    /// Neighbours share this margin. Writing a picture also clears the margin, where pixels of a removed one may be
    /// left.
    /// </remarks>
    public const int Margin = 1;

    private readonly ITexture? sharedTexture;
    private readonly ShelfPacker? packer;
    private SKPaint? brush;
    private SKPaint? pixelAlignedBrush;

    public AtlasPage(SKImage image) => Image = image;

    public AtlasPage(ITexture texture)
        : this(texture.Image)
    {
        sharedTexture = texture;
        packer = new ShelfPacker(Image.Width - Margin, Image.Height - Margin);
    }

    public SKImage Image { get; }

    /// <summary>
    /// Whether the page accepts no more pictures. It is removed when none of its pictures is drawn any more.
    /// </summary>
    public bool IsClosed { get; set; }

    /// <summary>Whether the page can have more than one picture.</summary>
    public bool IsShared => packer is not null;

    /// <summary>The pictures on the page.</summary>
    public List<AtlasRegion> Regions { get; } = [];

    public int PixelCount => Image.Width * Image.Height;

    /// <summary>The paint that draws from the page with smooth scaling.</summary>
    public SKPaint Brush => brush ??= MakeBrush(SKFilterMode.Linear);

    /// <summary>The paint that draws from the page pixel for pixel. It is faster, as nothing is interpolated.</summary>
    public SKPaint PixelAlignedBrush => pixelAlignedBrush ??= MakeBrush(SKFilterMode.Nearest);

    /// <summary>
    /// Writes a picture to a free area, and returns that. Returns null if the page is full, closed or not shared.
    /// </summary>
    public SKRectI? Write(SKBitmap pixels)
    {
        if (IsClosed || packer?.Allocate(pixels.Width + Margin, pixels.Height + Margin) is not { } corner)
        {
            return null;
        }

        var writtenArea = SKRectI.Create(corner.X, corner.Y, pixels.Width + (2 * Margin), pixels.Height + (2 * Margin));
        var length = writtenArea.Width * writtenArea.Height;
        var buffer = ArrayPool<uint>.Shared.Rent(length);
        buffer.AsSpan(0, length).Clear();
        var rows = MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan());
        for (var y = 0; y < pixels.Height; y++)
        {
            rows.Slice(y * pixels.RowBytes / sizeof(uint), pixels.Width)
                .CopyTo(buffer.AsSpan(((y + Margin) * writtenArea.Width) + Margin));
        }

        sharedTexture!.Write(writtenArea, buffer.AsSpan(0, length));
        ArrayPool<uint>.Shared.Return(buffer);
        writtenArea.Inflate(-Margin, -Margin);
        return writtenArea;
    }

    /// <summary>Removes a picture.</summary>
    public void Drop(AtlasRegion region)
    {
        Regions.Remove(region);
        packer?.Free(region.Bounds.Location - new SKSizeI(Margin, Margin), region.Bounds.Width + Margin);
        region.Page = null;
        region.Dropped();
    }

    public void Dispose()
    {
        brush?.Dispose();
        pixelAlignedBrush?.Dispose();
        Image.Dispose();
        sharedTexture?.Dispose();
    }

    private SKPaint MakeBrush(SKFilterMode filter)
    {
        using var shader = Image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(filter));
        return new SKPaint { Shader = shader };
    }
}
