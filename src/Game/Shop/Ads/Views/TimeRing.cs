using SkiaSharp;

namespace Ads;

/// <summary>A ring that closes while time passes.</summary>
internal sealed class TimeRing : Node
{
    private const float Thickness = 9;
    private static readonly SKColor UnfilledColor = new(0xFF4A4A72);

    private readonly SKPaint paint = new()
    {
        IsAntialias = true,
        Style = SKPaintStyle.Stroke,
        StrokeWidth = Thickness,
        StrokeCap = SKStrokeCap.Round,
    };

    /// <summary>How much of the ring is closed, from 0 to 1.</summary>
    public float FilledShare { get; set; }

    protected override void Paint(Painter painter)
    {
        var area = SKRect.Inflate(Area, -Thickness / 2, -Thickness / 2);
        Draw(UnfilledColor, 1);
        Draw(Palette.Gold, FilledShare);

        void Draw(SKColor color, float share)
        {
            paint.Color = color.WithAlpha((byte)(painter.Alpha * 255));
            painter.Canvas.DrawArc(area, -90, share * 360, useCenter: false, paint);
        }
    }

    protected override void Destroyed() => paint.Dispose();
}
