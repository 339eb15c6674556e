namespace Engine;

/// <summary>
/// The parallax of a scenery: how much each layer is enlarged and moved for a position of the camera.
/// </summary>
/// <param name="Size">The <see cref="Camera.Size"/> of the view, in world units.</param>
/// <param name="X">The position on the road at which the view looks.</param>
public readonly record struct DepthParallaxBackground(float Size, float X)
{
    /// <summary>
    /// Returns the factor by which a layer is enlarged. With a parallax of 0, as the sky has, that is 1. With a parallax
    /// of 1, as the ground has, it is the factor by which the fighters are enlarged.
    /// </summary>
    public float GetScale(float parallax) => 1 + (((Camera.DefaultSize / Size) - 1) * parallax);

    /// <summary>Returns how far a layer is moved to the left, in its own units.</summary>
    public float GetShift(float parallax) => X * Camera.DefaultUnitSize * parallax;
}
