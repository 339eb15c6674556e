using SkiaSharp;

namespace UI;

/// <summary>A vertical gradient of three colours that fills the window.</summary>
internal class Gradient(SKColor top, SKColor middle, SKColor bottom) : WindowArea
{
    private readonly SKPaint paint = new();
    private SKImage? strip;

    protected override SKRect OpaqueArea => (top.Alpha & middle.Alpha & bottom.Alpha) == 255 ? Area : SKRect.Empty;

    protected override void Paint(Painter painter)
    {
        var rows = Math.Max(1, (int)MathF.Ceiling(Extent.Y * Game.Canvas.Scale));
        if (strip?.Height != rows)
        {
            strip?.Dispose();
            strip = MakeStrip(rows);
        }

        paint.Color = SKColors.White.WithAlpha((byte)(painter.Alpha * 255));
        painter.Canvas.DrawImage(strip, Area, SKSamplingOptions.Default, paint);
    }

    protected override void Destroyed()
    {
        strip?.Dispose();
        paint.Dispose();
    }

    // Draws the gradient into a strip one pixel wide, which is then stretched. Without a graphics card, a shader for
    // each pixel of the window would take three times as long.
    private SKImage MakeStrip(int rows)
    {
        using var surface = SKSurface.Create(new SKImageInfo(1, rows));
        using var shader = SKShader.CreateLinearGradient(
            SKPoint.Empty, new SKPoint(0, rows), [top, middle, bottom], [0, 0.45f, 1], SKShaderTileMode.Clamp);
        using var brush = new SKPaint { Shader = shader };
        surface.Canvas.DrawPaint(brush);
        return surface.Snapshot();
    }
}
