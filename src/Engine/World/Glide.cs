using System.Numerics;

namespace Engine;

/// <summary>Smooths what physics moves: frames fall between its steps, so the last step is shown bit by bit.</summary>
internal struct Glide()
{
    // An object that is further away after one step was placed there; it did not move.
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

    /// <summary>How far from its true place it is to be shown.</summary>
    /// <param name="passed">How much of the time to the next step has passed, from 0 to 1.</param>
    public readonly Vector2 Shift(float passed) => step * (passed - 1);
}
