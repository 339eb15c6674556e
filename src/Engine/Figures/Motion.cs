namespace Engine;

/// <summary>The values of a part that motions change: its angle, position, scale and opacity.</summary>
internal enum Channel { Turn, X, Y, Sx, Sy, Alpha }

/// <summary>A moment of a motion to which code reacts, such as the hit of an attack.</summary>
/// <param name="Time">The seconds from the start of the motion.</param>
/// <param name="Name">The name, such as attack.</param>
internal readonly record struct MotionEvent(float Time, string Name)
{
    /// <summary>Whether the event is a hit, and not a landing or smoke.</summary>
    public bool IsHit { get; } = Name is "attack" or "skill" or "skill1" or "skill2";
}

/// <summary>The keyframes of one value of one part.</summary>
internal readonly record struct MotionCurve(int Part, Channel Channel, Keyframes Keys);

/// <summary>A motion of one figure.</summary>
/// <param name="Name">The name, such as attack1.</param>
/// <param name="Length">The length in seconds.</param>
internal sealed record Motion(string Name, float Length)
{
    public const float DefaultBlendSeconds = 0.08f;

    public bool Loops { get; init; }

    /// <summary>The seconds in which the figure blends from its pose before to this motion.</summary>
    public float BlendSeconds { get; init; } = DefaultBlendSeconds;

    /// <summary>
    /// The canvas units of ground that one cycle of the motion covers, or 0 if the motion fits any speed.
    /// </summary>
    public float Stride { get; init; }

    public MotionEvent[] Events { get; init; } = [];

    public MotionCurve[] Curves { get; init; } = [];
}
