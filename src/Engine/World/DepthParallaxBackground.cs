namespace Engine;

/// <summary>
/// The parallax of a scenery: how much larger and how far aside each layer is, depending on its distance.
/// </summary>
/// <param name="Size">Half the height of the view, in world units.</param>
/// <param name="X">Where on the road it looks.</param>
public readonly record struct DepthParallaxBackground(float Size, float X)
{
    /// <summary>
    /// How much larger a layer is seen than usual. The sky, at 0,
    /// never changes; the ground, at 1, comes as near as the fighters.
    /// </summary>
    public float ScaleOf(float nearness) => 1 + (((Camera.DefaultSize / Size) - 1) * nearness);

    /// <summary>How far a layer is shifted to the left, in its own units.</summary>
    public float ShiftOf(float nearness) => X * Camera.DefaultUnitSize * nearness;
}
