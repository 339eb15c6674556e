using System.Numerics;

namespace Engine;

/// <summary>
/// Interpolates the position of an object for frames between two physics steps. Objects are drawn up to one step late.
/// </summary>
internal struct StepInterpolation()
{
    // An object that has moved further than this in one step, in world units, was placed there by code. This movement
    // is not interpolated.
    private const float MaxStepDistance = 3;

    private Vector2 previousPosition = new(float.NaN);
    private Vector2 lastMovement;

    public void BeforeStep(Vector2 position) => previousPosition = position;

    public void AfterSteps(Vector2 position)
    {
        lastMovement = position - previousPosition;
        if (!(lastMovement.LengthSquared() < MaxStepDistance * MaxStepDistance))
        {
            lastMovement = Vector2.Zero;
        }
    }

    /// <summary>Returns the offset from its real position at which an object has to be drawn.</summary>
    /// <param name="stepProgress">The share of the time to the next step that has passed, from 0 to 1.</param>
    public readonly Vector2 GetOffset(float stepProgress) => lastMovement * (stepProgress - 1);
}
