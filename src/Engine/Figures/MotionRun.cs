namespace Engine;

/// <summary>A handle to one run of a motion, or by default to none.</summary>
public readonly struct MotionRun : IEquatable<MotionRun>
{
    private readonly MotionTrack? track;
    private readonly long runNumber;

    internal MotionRun(MotionTrack track, long runNumber)
    {
        this.track = track;
        this.runNumber = runNumber;
    }

    /// <summary>Whether this is the handle of a run, which may have ended.</summary>
    public bool Exists => track is not null;

    /// <summary>
    /// Sets a callback for the end of the motion. It is not called if the motion loops, is replaced or cleared.
    /// </summary>
    public MotionRun OnEnd(Action callback)
    {
        track?.OnEnd(runNumber, callback);
        return this;
    }

    public bool Equals(MotionRun other) => track == other.track && runNumber == other.runNumber;

    public override bool Equals(object? obj) => obj is MotionRun other && Equals(other);

    public override int GetHashCode() => runNumber.GetHashCode();
}
