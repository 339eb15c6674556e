using SkiaSharp;

namespace UI;

/// <summary>Three colours, one below the other, over the whole window.</summary>
internal class Gradient(SKColor top, SKColor middle, SKColor bottom) : WindowArea
{
    private readonly SKPaint paint = new();
    private float height;

    protected override bool IsOpaque => (top.Alpha & middle.Alpha & bottom.Alpha) == 255;

    protected override void Paint(Painter painter)
    {
        if (height != Extent.Y)
        {
            height = Extent.Y;
            paint.Shader?.Dispose();
            paint.Shader = SKShader.CreateLinearGradient(
                SKPoint.Empty, new SKPoint(0, height), [top, middle, bottom], [0, 0.45f, 1], SKShaderTileMode.Clamp);
        }

        paint.Color = SKColors.White.WithAlpha((byte)(painter.Alpha * 255));
        painter.Canvas.DrawRect(Area, paint);
    }

    protected override void Destroyed()
    {
        paint.Shader?.Dispose();
        paint.Dispose();
    }
}
