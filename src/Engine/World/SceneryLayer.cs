using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>One layer of a scenery, repeated to both sides.</summary>
/// <param name="name">What it is, such as clouds.</param>
/// <param name="sprite">Its picture.</param>
/// <param name="parallax">How fast it passes: 1 as the ground, 0 not at all.</param>
public sealed class SceneryLayer(string name, Sprite sprite, float parallax)
{
    public string Name => name;

    public Sprite Sprite => sprite;

    public float Parallax => parallax;

    /// <summary>Whether the layer is a roof, which continues upward without an end.</summary>
    public bool HasRoof => parallax < 1 && EdgeColor.Alpha > 0;

    /// <summary>
    /// How far the layer has drifted, in shares of its width and height. One that drifts by a whole width looks as
    /// before.
    /// </summary>
    public Vector2 Drift { get; set; }

    /// <summary>
    /// How fast the layer can drift, in shares of its width and height a second. Whoever animates it adds this to
    /// <see cref="Drift"/>.
    /// </summary>
    public Vector2 Current { get; init; }

    /// <summary>The colour that continues the layer above or below the drawing; transparent if it ends there.</summary>
    internal SKColor EdgeColor { get; init; }

    /// <summary>Whether the layer is drawn only once, and not repeated to both sides.</summary>
    internal bool IsSingle { get; init; }
}
