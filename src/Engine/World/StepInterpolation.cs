using System.Numerics;

namespace Engine;

/// <summary>
/// Interpolates what physics moves, as frames fall between its steps: objects are shown up to one step late.
/// </summary>
internal struct StepInterpolation()
{
    // An object that moved further than this in one step, in world units, was placed there: that isn't interpolated.
    private const float Leap = 3;

    private Vector2 before = new(float.NaN);
    private Vector2 step;

    public void BeforeStep(Vector2 place) => before = place;

    public void AfterSteps(Vector2 place)
    {
        step = place - before;
        if (!(step.LengthSquared() < Leap * Leap))
        {
            step = Vector2.Zero;
        }
    }

    /// <summary>How far from its true place an object has to be drawn.</summary>
    /// <param name="passed">How much of the time to the next step has passed, from 0 to 1.</param>
    public readonly Vector2 Shift(float passed) => step * (passed - 1);
}
