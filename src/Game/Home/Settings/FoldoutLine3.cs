using SkiaSharp;

namespace UI;

/// <summary>A part of the fold-out menu below a divider. It is hidden if all that it contains is hidden.</summary>
public sealed class FoldoutLine3 : Column
{
    private const float DividerHeight = 4;

    public FoldoutLine3() => Padding = (0, DividerHeight, 0, 0);

    /// <summary>Shows or hides the part.</summary>
    public void OnChange() => Active = Children.Any(static child => child.Active);

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        painter.Fill(SKRect.Create(12, 0, Extent.X - 24, DividerHeight), Recolor(Palette.Edge), DividerHeight / 2);
    }
}
