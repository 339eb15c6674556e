using SkiaSharp;

namespace MiniGame;

/// <summary>The light on a cell that a tool is aimed at.</summary>
internal sealed class CellHighlight : Node
{
    private const float Line = 7;
    private const float Round = 22;


    private readonly SKPaint pen = new() { IsStroke = true, StrokeWidth = Line, IsAntialias = true };

    public CellHighlight()
    {
        Anchor = Anchor.Fill;
        Active = false;
        Order = 2;
    }

    /// <summary>Whether the tool would open anything at all.</summary>
    public bool CanOpen { get; set; }

    protected override void Paint(Painter painter)
    {
        var color = CanOpen ? Palette.Cream : Palette.Warning;
        painter.Fill(Area, color.WithAlpha(0x48), Round);
        pen.Color = color.WithAlpha((byte)(painter.Alpha * 255));
        var edge = Area;
        edge.Inflate(-Line / 2, -Line / 2);
        painter.Canvas.DrawRoundRect(edge, Round, Round, pen);
    }

    protected override void Destroyed() => pen.Dispose();
}
