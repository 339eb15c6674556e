using SkiaSharp;

namespace Workbench;

/// <summary>Draws a circle around an object of the scene, such as the distance from which a hero attacks.</summary>
public sealed class CircleOutline(SKColor color, float radius) : Visual
{
    private const float LineWidth = 0.04f;

    public override void Draw(Painter painter)
    {
        using var pen = new SKPaint { Color = color, IsStroke = true, StrokeWidth = LineWidth, IsAntialias = true };
        painter.Canvas.DrawCircle(0, 0, radius, pen);
    }

    protected override void Created()
    {
        Layer = WorldLayer.Labels;
        DrawRadius = radius + 1;
    }
}
