namespace Utils;

/// <summary>Keeps its object upright, or turned as it should be, however its parent turns.</summary>
public sealed class PermanentRotation : Component, IUpdate
{
    private const float Tolerance = 1e-5f;

    /// <summary>In degrees clockwise, seen in the world.</summary>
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
