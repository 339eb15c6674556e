using Engine;
using SkiaSharp;

namespace UI;

/// <summary>A violet night, nearly closed, over the whole window.</summary>
internal sealed class Night : WindowArea
{
    private static readonly SKColor Dark = new(0xF51C1340);
    private static readonly SKColor Bright = new(0xF543258C);
    private readonly SKPaint paint = new();
    private float height;

    protected override void Paint(Painter painter)
    {
        if (height != Extent.Y)
        {
            height = Extent.Y;
            paint.Shader?.Dispose();
            paint.Shader = SKShader.CreateLinearGradient(
                SKPoint.Empty, new SKPoint(0, height), [Dark, Bright, Dark], [0, 0.45f, 1], SKShaderTileMode.Clamp);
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
