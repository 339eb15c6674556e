using SkiaSharp;

namespace Workbench;

/// <summary>Draws a circle around its object, to show how far something reaches.</summary>
public sealed class DrawCircle(SKColor color, float radius) : Visual
{
    private const float Line = 0.04f;

    public override void Draw(Painter painter)
    {
        using var pen = new SKPaint { Color = color, IsStroke = true, StrokeWidth = Line, IsAntialias = true };
        painter.Canvas.DrawCircle(0, 0, radius, pen);
    }

    protected override void Created()
    {
        Layer = WorldLayer.Labels;
        DrawRadius = radius + 1;
    }
}
