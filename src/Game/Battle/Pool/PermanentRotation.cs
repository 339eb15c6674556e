namespace Utils;

/// <summary>Keeps the rotation of its object in the world, whatever its parents do.</summary>
public sealed class PermanentRotation : Component, IUpdate
{
    private const float Tolerance = 1e-5f;

    /// <summary>The rotation in the world, in degrees clockwise.</summary>
    public float EulerPermanent { get; init; }

    public void Update()
    {
        var turned = 0f;
        for (var up = Object.Parent; up is not null; up = up.Parent)
        {
            turned += up.Rotation;
        }

        if (MathF.Abs(Object.Rotation + turned - EulerPermanent) >= Tolerance)
        {
            Object.Rotation = EulerPermanent - turned;
        }
    }
}
