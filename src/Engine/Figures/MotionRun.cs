namespace Engine;

/// <summary>A handle to one run of a motion, or by default to none.</summary>
public readonly struct MotionRun : IEquatable<MotionRun>
{
    private readonly MotionTrack? track;
    private readonly long number;

    internal MotionRun(MotionTrack track, long number)
    {
        this.track = track;
        this.number = number;
    }

    /// <summary>Whether this is the handle of a run, which may have ended.</summary>
    public bool Exists => track is not null;

    /// <summary>
    /// Sets a callback for the end of the motion. It is not called if the motion loops, is replaced or cleared.
    /// </summary>
    public MotionRun OnEnd(Action callback)
    {
        track?.OnEnd(number, callback);
        return this;
    }

    public bool Equals(MotionRun other) => track == other.track && number == other.number;

    public override bool Equals(object? obj) => obj is MotionRun other && Equals(other);

    public override int GetHashCode() => number.GetHashCode();
}
