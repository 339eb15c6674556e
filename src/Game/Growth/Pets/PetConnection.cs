using SkiaSharp;

namespace Pet;

/// <summary>A line between the leading pet and another one. It is highlighted while there is a pet at both ends.</summary>
public sealed class PetConnection : Node
{
    private const float Thickness = 8;
    private static readonly SKPaint OutlinePaint = MakeStrokePaint(0xFF1B1236, Thickness + 10);
    private static readonly SKPaint ActivePaint = MakeStrokePaint(0xFFFFD35A, Thickness);
    private static readonly SKPaint IdlePaint = MakeStrokePaint(0xFF5A4FB4, Thickness);

    private readonly SKPath line;

    /// <param name="from">The start of the line, at the other pet.</param>
    /// <param name="to">The end of the line, at the leader.</param>
    public PetConnection(Vector2 from, Vector2 to)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(from.X, from.Y);
        path.LineTo((from.X + to.X) / 2, from.Y);
        path.LineTo(to.X, to.Y);
        line = path.Detach();
    }

    public bool IsHighlighted { get; set; }

    protected override void Paint(Painter painter)
    {
        var canvas = painter.Canvas;
        canvas.DrawPath(line, OutlinePaint);
        canvas.DrawPath(line, IsHighlighted ? ActivePaint : IdlePaint);
    }

    protected override void Destroyed() => line.Dispose();

    private static SKPaint MakeStrokePaint(uint color, float width) => new()
    {
        IsAntialias = true,
        Style = SKPaintStyle.Stroke,
        StrokeJoin = SKStrokeJoin.Round,
        StrokeWidth = width,
        Color = new SKColor(color),
    };
}
