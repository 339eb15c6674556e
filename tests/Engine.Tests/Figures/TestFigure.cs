using System.Numerics;
using System.Xml.Linq;
using SkiaSharp;

namespace Engine.Tests;

/// <summary>Creates a simple figure with the motions of a test.</summary>
internal static class TestFigure
{
    // The ground point is 50, 100. The hand moves with the arm, and the arm with the body. Each part has a slot at its
    // end.
    private const string Drawing = """
        <svg data-rig="test" data-origin="50 100">
          <g data-part="hand" data-pivot="80 50"><g data-slot="fingers" data-pivot="90 50"/></g>
          <g data-part="arm" data-pivot="50 50"><g data-slot="wrist" data-pivot="80 50"/></g>
          <g data-part="coat" data-pivot="50 100"><g data-slot="collar" data-pivot="50 50"/></g>
        </svg>
        """;

    /// <param name="motions">The motions, in the format of the file of a rig.</param>
    /// <param name="otherProperties">Other properties of that file, each followed by a comma.</param>
    public static Figure Make(string motions, string otherProperties = """ "parents": { "arm": "body", "hand": "arm" },""") =>
        new(new FigureData(new Drawing("puppet", XElement.Parse(Drawing), new SKRect(0, 0, 100, 100)),
            MotionFile.Parse($$"""{ {{otherProperties}} "motions": { {{motions}} } }"""), MotionFile.Empty));

    /// <summary>
    /// Returns the position of a slot from the ground point, rounded, as rotated points are not exact.
    /// </summary>
    public static Vector2 RoundedSlotPosition(this Figure figure, string slot)
    {
        var point = figure.SlotPosition(slot);
        return new Vector2(MathF.Round(point.X, 2), MathF.Round(point.Y, 2)) + Vector2.Zero;
    }
}
