namespace Engine;

/// <summary>The two clocks of a game, moved by its host: scaled time for battles, real time for everything else.</summary>
public sealed class Clock
{
    /// <summary>The length of one physics step in scaled seconds.</summary>
    public const float Step = 0.02f;

    /// <summary>The most that one frame counts for.</summary>
    public const float LongestFrame = 0.1f;

    private float scale = 1;

    /// <summary>How fast scaled time runs: 0 stands still, 2 is double speed.</summary>
    public float Scale
    {
        get => scale;
        set => scale = float.IsFinite(value) ? Math.Clamp(value, 0, 100) : 1;
    }

    /// <summary>Scaled seconds of this frame, or of one step while physics runs.</summary>
    public float Delta { get; internal set; }

    /// <summary>Real seconds of this frame.</summary>
    public float RealDelta { get; private set; }

    /// <summary>Scaled seconds since the start.</summary>
    public double Time { get; private set; }

    /// <summary>Real seconds since the start, as frames counted them.</summary>
    public double RealTime { get; private set; }

    /// <summary>The number of the running frame, 1 for the first.</summary>
    public long Frame { get; private set; }

    internal void Advance(double seconds)
    {
        Frame++;
        RealDelta = (float)Math.Clamp(seconds, 0, LongestFrame);
        Delta = RealDelta * scale;
        RealTime += RealDelta;
        Time += Delta;
    }
}
