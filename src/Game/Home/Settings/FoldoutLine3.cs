using SkiaSharp;

namespace UI;

/// <summary>A part of the fold-out menu with a line above it. It is hidden if all its children are hidden.</summary>
public sealed class FoldoutLine3 : Column
{
    private const float DividerHeight = 4;

    public FoldoutLine3() => Padding = (0, DividerHeight, 0, 0);

    /// <summary>Shows the part if any of its children is visible.</summary>
    public void OnChange() => Active = Children.Any(static child => child.Active);

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        painter.Fill(SKRect.Create(12, 0, Extent.X - 24, DividerHeight), Recolor(Palette.Edge), DividerHeight / 2);
    }
}
