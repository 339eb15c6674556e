using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>One layer of a scenery, which is repeated to both sides.</summary>
/// <param name="name">The name in the drawing, such as clouds.</param>
/// <param name="sprite">The picture.</param>
/// <param name="parallax">How fast the layer passes, from 0 (not at all) to 1 (as fast as the ground).</param>
public sealed class SceneryLayer(string name, Sprite sprite, float parallax)
{
    public string Name => name;

    public Sprite Sprite => sprite;

    public float Parallax => parallax;

    /// <summary>Whether the layer is a roof, which continues upward without an end.</summary>
    public bool HasRoof => parallax < 1 && EdgeColor.Alpha > 0;

    /// <summary>
    /// How far the layer has drifted, in shares of its width and height. Because it is repeated, a whole width makes no
    /// difference.
    /// </summary>
    public Vector2 Drift { get; set; }

    /// <summary>
    /// How fast the layer should drift, in shares of its width and height a second. The engine does not move it: the
    /// game adds this to <see cref="Drift"/>.
    /// </summary>
    public Vector2 DriftSpeed { get; init; }

    /// <summary>The colour that continues the layer above or below the drawing; transparent if it ends there.</summary>
    internal SKColor EdgeColor { get; init; }

    /// <summary>Whether the layer is drawn only once, and not repeated to both sides.</summary>
    internal bool IsDrawnOnce { get; init; }
}
