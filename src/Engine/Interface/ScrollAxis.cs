namespace Engine;

/// <summary>The scroll position of a <see cref="ScrollView"/> in one direction, and its movement.</summary>
/// <remarks>
/// The position follows a finger (Hold, Pull, Release). Afterwards it slows down after a fling, and springs back if it
/// is beyond an end. Code moves it smoothly (MoveTo) or at once (Jump).
/// </remarks>
internal struct ScrollAxis
{
    /// <summary>The share of a fling's speed that is left after a second.</summary>
    private const float SpeedKeptPerSecond = 0.135f;

    /// <summary>The strength of the spring that pulls the view back from beyond its ends.</summary>
    private const float SpringStrength = 16;

    /// <summary>The speed below which the view stops, in units a second.</summary>
    private const float MinSpeed = 12;

    // Where the finger has pulled the view. Beyond the ends, the view itself moves less (rubber band).
    private float pulledPosition;

    // The distance since the last Tick, from which the speed follows.
    private float distanceSinceTick;
    private float moveStart;
    private float moveTarget;
    private float moveElapsed;
    private float moveDuration;

    /// <summary>The lowest scroll position at which the view can rest.</summary>
    public float MinPosition { get; set; }

    /// <summary>The highest scroll position at which the view can rest.</summary>
    public float MaxPosition { get; set; }

    /// <summary>The length of the scroll view in this direction.</summary>
    public float ViewLength { get; set; }

    /// <summary>The present scroll position.</summary>
    public float Position { get; private set; }

    /// <summary>The speed of the finger or the fling, in units a second.</summary>
    public float Speed { get; private set; }

    public bool IsHeld { get; private set; }

    public readonly bool IsMoving => moveDuration > 0;

    public readonly bool CanMove => MaxPosition - MinPosition > 0.5f;

    public readonly bool IsAtRest => !IsHeld && !IsMoving && Speed == 0 && Position >= MinPosition && Position <= MaxPosition;

    /// <summary>The position at which the present movement will end.</summary>
    public readonly float Destination => Math.Clamp(
        IsMoving ? moveTarget : Position + (Speed / -MathF.Log(SpeedKeptPerSecond)), MinPosition, MaxPosition);

    public void Hold()
    {
        IsHeld = true;
        moveDuration = 0;
        Speed = 0;
        distanceSinceTick = 0;
        pulledPosition = RemoveRubberBand(Position);
    }

    /// <summary>Follows the finger; beyond the ends it follows less and less.</summary>
    public void Pull(float delta)
    {
        pulledPosition += delta;
        var oldPosition = Position;
        Position = ApplyRubberBand(pulledPosition);
        distanceSinceTick += Position - oldPosition;
    }

    public void Release()
    {
        IsHeld = false;
        if (Position < MinPosition || Position > MaxPosition)
        {
            Speed *= 0.2f;
        }
    }

    /// <summary>Starts to move to a position, which is limited to the ends.</summary>
    public void MoveTo(float to, float seconds)
    {
        to = Math.Clamp(to, MinPosition, MaxPosition);
        Speed = 0;
        if (seconds <= 0 || Math.Abs(to - Position) < 0.5f)
        {
            Position = to;
            moveDuration = 0;
            return;
        }

        moveStart = Position;
        moveTarget = to;
        moveElapsed = 0;
        moveDuration = seconds;
    }

    public void Jump(float to)
    {
        Position = to;
        Speed = moveDuration = 0;
    }

    /// <summary>Changes the position, and the goal of a movement, by the same distance.</summary>
    public void Shift(float delta)
    {
        Position += delta;
        pulledPosition += delta;
        moveStart += delta;
        moveTarget += delta;
    }

    public void Tick(float seconds)
    {
        if (seconds <= 0)
        {
            return;
        }

        if (IsHeld)
        {
            // The speed is smoothed over the last frames: a finger that rests before it is lifted does not fling.
            Speed += ((distanceSinceTick / seconds) - Speed) * (1 - MathF.Exp(-seconds * 30));
            distanceSinceTick = 0;
        }
        else if (IsMoving)
        {
            moveElapsed += seconds;
            var remainingShare = 1 - Math.Min(moveElapsed / moveDuration, 1);
            Position = moveTarget + ((moveStart - moveTarget) * remainingShare * remainingShare * remainingShare);
            moveDuration = remainingShare > 0 ? moveDuration : 0;
        }
        else if (Position < MinPosition || Position > MaxPosition)
        {
            SpringBack(Position < MinPosition ? MinPosition : MaxPosition, seconds);
        }
        else if (Speed != 0)
        {
            var speedFactor = MathF.Pow(SpeedKeptPerSecond, seconds);
            Position += Speed * (1 - speedFactor) / -MathF.Log(SpeedKeptPerSecond);
            Speed = Math.Abs(Speed * speedFactor) < MinSpeed ? 0 : Speed * speedFactor;
        }
    }

    private void SpringBack(float end, float seconds)
    {
        var delta = Position - end;
        var springSpeed = Speed + (SpringStrength * delta);
        var damping = MathF.Exp(-SpringStrength * seconds);
        delta = (delta + (springSpeed * seconds)) * damping;
        Speed = (Speed - (SpringStrength * springSpeed * seconds)) * damping;
        Position = end + delta;
        if (Math.Abs(delta) < 0.5f && Math.Abs(Speed) < MinSpeed * 4)
        {
            Jump(end);
        }
    }

    private readonly float ApplyRubberBand(float position) =>
        position < MinPosition ? MinPosition - ToRubberBand(MinPosition - position)
        : position > MaxPosition ? MaxPosition + ToRubberBand(position - MaxPosition)
        : position;

    private readonly float RemoveRubberBand(float position) =>
        position < MinPosition ? MinPosition - FromRubberBand(MinPosition - position)
        : position > MaxPosition ? MaxPosition + FromRubberBand(position - MaxPosition)
        : position;

    // Converts how far the finger has pulled the view beyond an end to how far the view moves there, and back.
    private readonly float ToRubberBand(float pull) => (1 - (1 / ((pull * 0.55f / ViewLength) + 1))) * ViewLength;

    private readonly float FromRubberBand(float shift) => ((1 / (1 - Math.Min(shift / ViewLength, 0.95f))) - 1) * ViewLength / 0.55f;
}
