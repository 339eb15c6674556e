namespace Engine;

/// <summary>Places the layers of a land by how far away they are: when the view comes closer, near and far ones part.</summary>
/// <param name="Size">Half the height of the view, in world units.</param>
/// <param name="X">Where on the road it looks.</param>
public readonly record struct DepthParallaxBackground(float Size, float X)
{
    /// <summary>
    /// How much larger a layer is seen than usual. The sky, at 0,
    /// never changes; the ground, at 1, comes as near as the fighters.
    /// </summary>
    public float ScaleOf(float nearness) => 1 + (((Camera.PlainSize / Size) - 1) * nearness);

    /// <summary>How far a layer has passed, in its own units.</summary>
    public float ShiftOf(float nearness) => X * Camera.PlainUnit * nearness;
}
