namespace Engine;

/// <summary>
/// The two clocks of a game, which its host advances: scaled time for battles, real time for everything else.
/// </summary>
public sealed class Clock
{
    /// <summary>The length of one physics step in scaled seconds.</summary>
    public const float StepSeconds = 0.02f;

    /// <summary>The largest number of real seconds by which one frame advances the clocks.</summary>
    public const float MaxFrameSeconds = 0.1f;

    private float scale = 1;

    // Scaled seconds for which no physics step has run yet.
    private double unsteppedTime;
    private double timeOfFrame;
    private float deltaOfFrame;

    /// <summary>
    /// The speed of scaled time: 0 stops it, 2 is double speed. A change takes effect with the next frame.
    /// </summary>
    public float Scale
    {
        get => scale;
        set => scale = float.IsFinite(value) ? Math.Clamp(value, 0, 100) : 1;
    }

    /// <summary>Scaled seconds of this frame, or of one step while physics runs.</summary>
    public float Delta { get; private set; }

    /// <summary>Real seconds of this frame.</summary>
    public float RealDelta { get; private set; }

    /// <summary>Scaled seconds since the start; while physics runs, those at the time of the step.</summary>
    public double Time { get; private set; }

    /// <summary>Real seconds since the start, with no frame longer than <see cref="MaxFrameSeconds"/>.</summary>
    public double RealTime { get; private set; }

    /// <summary>The number of the current frame, starting with 1.</summary>
    public long Frame { get; private set; }

    /// <summary>The part of the time between two physics steps that has passed, from 0 to 1.</summary>
    internal float StepProgress => (float)Math.Clamp(unsteppedTime / StepSeconds, 0, 1);

    internal void Advance(double seconds)
    {
        Frame++;
        RealDelta = seconds > 0 ? (float)Math.Min(seconds, MaxFrameSeconds) : 0;
        Delta = RealDelta * scale;
        RealTime += RealDelta;
        Time += Delta;
        unsteppedTime += Delta;
        timeOfFrame = Time;
        deltaOfFrame = Delta;
    }

    /// <summary>
    /// Moves the clock to the next physics step that is due in this frame. After the last one, moves it back to the
    /// frame's own time and returns false.
    /// </summary>
    internal bool MoveToNextStep()
    {
        // Rounding errors may leave the sum slightly below a whole step.
        if (unsteppedTime >= StepSeconds - 1e-6)
        {
            unsteppedTime -= StepSeconds;
            Time = timeOfFrame - unsteppedTime;
            Delta = StepSeconds;
            return true;
        }

        Time = timeOfFrame;
        Delta = deltaOfFrame;
        return false;
    }
}
