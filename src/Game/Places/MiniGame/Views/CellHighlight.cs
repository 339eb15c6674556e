using SkiaSharp;

namespace MiniGame;

/// <summary>Highlights a cell that a tool reaches.</summary>
internal sealed class CellHighlight : Node
{
    private const float LineWidth = 7;
    private const float CellCornerRadius = 22;

    private readonly SKPaint pen = new() { IsStroke = true, StrokeWidth = LineWidth, IsAntialias = true };

    public CellHighlight()
    {
        Anchor = Anchor.Fill;
        Active = false;
        Order = 2;
    }

    /// <summary>Whether the tool would open any web. If not, the highlight has the colour of a warning.</summary>
    public bool CanOpen { get; set; }

    protected override void Paint(Painter painter)
    {
        var color = CanOpen ? Palette.Cream : Palette.Warning;
        painter.Fill(Area, color.WithAlpha(0x48), CellCornerRadius);
        pen.Color = color.WithAlpha((byte)(painter.Alpha * 255));
        var outline = Area;
        outline.Inflate(-LineWidth / 2, -LineWidth / 2);
        painter.Canvas.DrawRoundRect(outline, CellCornerRadius, CellCornerRadius, pen);
    }

    protected override void Destroyed() => pen.Dispose();
}
