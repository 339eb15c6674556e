using SkiaSharp;

namespace UI;

/// <summary>A line of the fold-out below a divider. It goes when nothing in it is there.</summary>
public sealed class FoldoutLine3 : Column
{
    private const float DividerHeight = 4;

    public FoldoutLine3() => Padding = (0, DividerHeight, 0, 0);

    /// <summary>Looks again whether anything in it is there.</summary>
    public void OnChange() => Active = Children.Any(static child => child.Active);

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        painter.Fill(SKRect.Create(12, 0, Extent.X - 24, DividerHeight), Dyed(Palette.Edge), DividerHeight / 2);
    }
}
