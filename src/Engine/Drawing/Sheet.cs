using System.Buffers;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>An image to draw from: of one picture, or of many, so that these go out in one batch.</summary>
internal sealed class Sheet : IDisposable
{
    /// <summary>Clear pixels around each picture, so that none shines into another where it is shrunk or turned.</summary>
    /// <remarks>Neighbours share them, and each writes all of its own: what lay there before may have been larger.</remarks>
    public const int Margin = 1;

    private readonly ITexture? shared;
    private readonly ShelfPacker? packer;
    private SKPaint? brush;
    private SKPaint? exactBrush;

    public Sheet(SKImage image) => Image = image;

    public Sheet(ITexture shared)
        : this(shared.Image)
    {
        this.shared = shared;
        packer = new ShelfPacker(Image.Width - Margin, Image.Height - Margin);
    }

    public SKImage Image { get; }

    /// <summary>Whether nothing more is put on it, so that it can go when what it has is no longer wanted.</summary>
    public bool IsClosed { get; set; }

    /// <summary>Whether it takes more than one picture.</summary>
    public bool IsShared => packer is not null;

    /// <summary>What lies on it.</summary>
    public List<Patch> Patches { get; } = [];

    public int Pixels => Image.Width * Image.Height;

    /// <summary>Draws with these pixels.</summary>
    public SKPaint Brush => brush ??= MakeBrush(SKFilterMode.Linear);

    /// <summary>Draws pixel for pixel, which is less work than to look between them.</summary>
    public SKPaint ExactBrush => exactBrush ??= MakeBrush(SKFilterMode.Nearest);

    /// <summary>Finds room for a picture and writes it there, if it takes more than one and has room.</summary>
    public SKRectI? Write(SKBitmap pixels)
    {
        if (IsClosed || packer?.Take(pixels.Width + Margin, pixels.Height + Margin) is not { } place)
        {
            return null;
        }

        var written = SKRectI.Create(place.X, place.Y, pixels.Width + (2 * Margin), pixels.Height + (2 * Margin));
        var length = written.Width * written.Height;
        var buffer = ArrayPool<uint>.Shared.Rent(length);
        buffer.AsSpan(0, length).Clear();
        var rows = MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan());
        for (var y = 0; y < pixels.Height; y++)
        {
            rows.Slice(y * pixels.RowBytes / sizeof(uint), pixels.Width)
                .CopyTo(buffer.AsSpan(((y + Margin) * written.Width) + Margin));
        }

        shared!.Write(written, buffer.AsSpan(0, length));
        ArrayPool<uint>.Shared.Return(buffer);
        written.Inflate(-Margin, -Margin);
        return written;
    }

    /// <summary>Takes a picture away.</summary>
    public void Drop(Patch patch)
    {
        Patches.Remove(patch);
        packer?.Return(patch.Room.Location - new SKSizeI(Margin, Margin), patch.Room.Width + Margin);
        patch.Sheet = null;
        patch.Dropped();
    }

    public void Dispose()
    {
        brush?.Dispose();
        exactBrush?.Dispose();
        Image.Dispose();
        shared?.Dispose();
    }

    private SKPaint MakeBrush(SKFilterMode filter)
    {
        using var shader = Image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(filter));
        return new SKPaint { Shader = shader };
    }
}
