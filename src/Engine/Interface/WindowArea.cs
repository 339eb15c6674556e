using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Covers the whole window, also beside the canvas. Children are anchored to the window's edges.</summary>
/// <remarks>Only for layers that don't move: the place of the window is computed when the parent is laid out.</remarks>
public class WindowArea : Box
{
    public WindowArea() => Floats = true;

    /// <summary>The y on the canvas at which it begins, or NaN for the window's upper edge plus the margin.</summary>
    public float TopEdge { get; init; } = float.NaN;

    internal override void Arrange(Vector2 place, Vector2 size)
    {
        // The layout uses whole units, but the window's edges may lie between two: it is rounded outwards.
        var visible = Game.Canvas.Visible;
        var seen = new SKRect(
            MathF.Floor(visible.Left), MathF.Floor(visible.Top), MathF.Ceiling(visible.Right), MathF.Ceiling(visible.Bottom));
        seen.Top = float.IsNaN(TopEdge) ? seen.Top + Margin.Top : TopEdge;
        place = new Vector2(seen.Left, seen.Top);
        for (var up = Parent as Node; up is not null; up = up.Parent as Node)
        {
            place -= up.Origin;
        }

        base.Arrange(place, new Vector2(seen.Width, seen.Height));
    }
}
