namespace Utils;

/// <summary>Keeps the rotation of its object in the world, even if its parents rotate.</summary>
public sealed class PermanentRotation : Component, IUpdate
{
    private const float Tolerance = 1e-5f;

    /// <summary>The rotation in the world, in degrees clockwise.</summary>
    public float WorldRotation { get; init; }

    public void Update()
    {
        var parentRotation = 0f;
        for (var parent = Object.Parent; parent is not null; parent = parent.Parent)
        {
            parentRotation += parent.Rotation;
        }

        if (MathF.Abs(Object.Rotation + parentRotation - WorldRotation) >= Tolerance)
        {
            Object.Rotation = WorldRotation - parentRotation;
        }
    }
}
