namespace Engine;

/// <summary>A handle to one run of a motion. The default stands for none.</summary>
public readonly struct MotionRun : IEquatable<MotionRun>
{
    private readonly MotionTrack? track;
    private readonly long number;

    internal MotionRun(MotionTrack track, long number)
    {
        this.track = track;
        this.number = number;
    }

    /// <summary>False for the default.</summary>
    public bool Exists => track is not null;

    /// <summary>
    /// Calls back when the motion has come to its end. One that loops, is replaced or cleared never does.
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
