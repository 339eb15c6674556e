using SkiaSharp;

namespace Engine;

/// <summary>Pixels to draw from: one picture by itself, or many packed together so that they go out in one batch.</summary>
internal sealed class Sheet(SKImage image) : IDisposable
{
    private SKPaint? brush;
    private SKPaint? exactBrush;

    public SKImage Image { get; } = image;

    /// <summary>What lies on it.</summary>
    public List<BakedSprite> Members { get; } = [];

    /// <summary>The last frame that wanted any of it.</summary>
    public long LastWanted
    {
        get
        {
            var last = 0L;
            foreach (var baked in Members)
            {
                last = Math.Max(last, baked.LastWanted);
            }

            return last;
        }
    }

    public int Pixels { get; } = image.Width * image.Height;

    /// <summary>Draws with these pixels.</summary>
    public SKPaint Brush => brush ??= MakeBrush(Image);

    /// <summary>Draws pixel for pixel, which is less work than to look between them.</summary>
    public SKPaint ExactBrush => exactBrush ??= MakeBrush(Image, SKFilterMode.Nearest);

    public static SKPaint MakeBrush(SKImage image, SKFilterMode filter = SKFilterMode.Linear)
    {
        using var shader = image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(filter));
        return new SKPaint { Shader = shader };
    }

    public void Dispose()
    {
        brush?.Dispose();
        exactBrush?.Dispose();
        Image.Dispose();
    }
}
