using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Covers the whole window, also beside the canvas. Children are anchored to the window's edges.</summary>
/// <remarks>Only for layers that don't move: the area of the window is computed when the parent is laid out.</remarks>
public class WindowArea : Box
{
    public WindowArea() => Floats = true;

    /// <summary>The y of its upper edge on the canvas, or NaN for the window's upper edge plus the margin.</summary>
    public float TopEdge { get; init; } = float.NaN;

    internal override void Arrange(Vector2 position, Vector2 size)
    {
        // The layout uses whole units. Edges of the window that lie between two are rounded outwards.
        var visibleArea = Game.Canvas.VisibleArea;
        var area = new SKRect(
            MathF.Floor(visibleArea.Left), MathF.Floor(visibleArea.Top),
            MathF.Ceiling(visibleArea.Right), MathF.Ceiling(visibleArea.Bottom));
        area.Top = float.IsNaN(TopEdge) ? area.Top + Margin.Top : TopEdge;
        position = new Vector2(area.Left, area.Top);
        for (var ancestor = Parent as Node; ancestor is not null; ancestor = ancestor.Parent as Node)
        {
            position -= ancestor.Origin;
        }

        base.Arrange(position, new Vector2(area.Width, area.Height));
    }
}
