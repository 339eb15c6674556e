using SkiaSharp;

namespace Engine;

/// <summary>An image to draw from: of one picture, or of many, so that these go out in one batch.</summary>
internal sealed class Sheet : IDisposable
{
    private readonly CardTexture? shared;
    private readonly ShelfPacker? packer;
    private SKPaint? brush;
    private SKPaint? exactBrush;

    public Sheet(SKImage image) => Image = image;

    public Sheet(CardTexture shared)
        : this(shared.Image)
    {
        this.shared = shared;
        packer = new ShelfPacker(Image.Width, Image.Height);
    }

    public SKImage Image { get; }

    /// <summary>Whether nothing more is put on it, so that it can go when what it has is no longer wanted.</summary>
    public bool IsClosed { get; set; }

    /// <summary>What lies on it.</summary>
    public List<Patch> Patches { get; } = [];

    public int Pixels => Image.Width * Image.Height;

    /// <summary>Draws with these pixels.</summary>
    public SKPaint Brush => brush ??= MakeBrush(SKFilterMode.Linear);

    /// <summary>Draws pixel for pixel, which is less work than to look between them.</summary>
    public SKPaint ExactBrush => exactBrush ??= MakeBrush(SKFilterMode.Nearest);

    /// <summary>Finds room for a picture and writes it there, if it takes more than one and has room.</summary>
    /// <param name="size">The picture's size.</param>
    /// <param name="pixels">Its rows, each with one clear pixel more at its end, and one clear row more.</param>
    public SKRectI? Write(SKSizeI size, ReadOnlySpan<uint> pixels)
    {
        if (IsClosed || packer?.Take(size.Width + 1, size.Height + 1) is not { } place)
        {
            return null;
        }

        shared!.Write(SKRectI.Create(place.X, place.Y, size.Width + 1, size.Height + 1), pixels);
        return SKRectI.Create(place, size);
    }

    /// <summary>Takes a picture away.</summary>
    public void Drop(Patch patch)
    {
        Patches.Remove(patch);
        packer?.Return(patch.Room.Location, patch.Room.Width + 1);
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
