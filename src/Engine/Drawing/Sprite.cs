using SkiaSharp;

namespace Engine;

/// <summary>A picture, or a piece of one, that can be drawn at any size: it is baked once at the size it is shown in.</summary>
public sealed class Sprite
{
    private readonly Action<SKCanvas, bool> draw;
    private readonly bool isMirrored;
    private SKImage? image;
    private float imageScale;
    private Sprite? twin;

    internal Sprite(string name, SKRect box, SKRect? slice, Action<SKCanvas, bool> draw, bool isMirrored = false)
    {
        Name = name;
        Box = box;
        Slice = slice;
        this.draw = draw;
        this.isMirrored = isMirrored;
    }

    /// <summary>The key it was asked for under, such as icon_currency/gold.</summary>
    public string Name { get; }

    /// <summary>Where it lies in its drawing, in the drawing's own units.</summary>
    public SKRect Box { get; }

    /// <summary>The edges that keep their size when it is stretched (left, top, right, bottom), if it has any.</summary>
    public SKRect? Slice { get; }

    /// <summary>The same picture lit for being shown mirrored. Draw it with a mirroring matrix.</summary>
    public Sprite Mirrored => twin ??= new Sprite(Name, Box, Slice, draw, !isMirrored) { twin = this };

    /// <summary>The picture with so many pixels to a unit.</summary>
    internal SKImage Bake(float scale)
    {
        scale = MathF.Pow(2, MathF.Ceiling(MathF.Log2(Math.Clamp(scale, 0.05f, 8)) * 4 - 0.01f) / 4);
        if (image is not null && imageScale == scale)
        {
            return image;
        }

        image?.Dispose();
        imageScale = scale;
        var size = new SKImageInfo(Math.Max(1, (int)MathF.Ceiling(Box.Width * scale)),
            Math.Max(1, (int)MathF.Ceiling(Box.Height * scale)));
        using var surface = SKSurface.Create(size);
        surface.Canvas.Scale(size.Width / Box.Width, size.Height / Box.Height);
        surface.Canvas.Translate(-Box.Left, -Box.Top);
        draw(surface.Canvas, isMirrored);
        return image = surface.Snapshot();
    }
}
