using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>All that the window shows, around the canvas too: its children's anchors lead to the window's edges.</summary>
/// <remarks>For layers of a view that stand still: it finds the window when its parent is laid out.</remarks>
public class WindowArea : Box
{
    public WindowArea() => Floats = true;

    /// <summary>The line of the canvas at which it begins, if not its upper margin below the window's upper edge.</summary>
    public float From { get; init; } = float.NaN;

    internal override void Arrange(Vector2 place, Vector2 size)
    {
        // What is laid out stands on whole units, and the window's edges may lie between two.
        var visible = Game.Canvas.Visible;
        var seen = new SKRect(
            MathF.Floor(visible.Left), MathF.Floor(visible.Top), MathF.Ceiling(visible.Right), MathF.Ceiling(visible.Bottom));
        seen.Top = float.IsNaN(From) ? seen.Top + Margin.Top : From;
        place = new Vector2(seen.Left, seen.Top);
        for (var up = Parent as Node; up is not null; up = up.Parent as Node)
        {
            place -= up.Origin;
        }

        base.Arrange(place, new Vector2(seen.Width, seen.Height));
    }
}
