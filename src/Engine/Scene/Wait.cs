namespace Engine;

internal enum WaitKind { Seconds, RealSeconds, Frame, FrameEnd, Step }

/// <summary>What a coroutine yields: how long it waits before it goes on.</summary>
public readonly struct Wait
{
    internal readonly WaitKind Kind;
    internal readonly double Length;

    private Wait(WaitKind kind, double length = 0)
    {
        Kind = kind;
        Length = length;
    }

    /// <summary>Until the updates of the next frame are done.</summary>
    public static Wait Frame => new(WaitKind.Frame);

    /// <summary>Until the end of this frame.</summary>
    public static Wait FrameEnd => new(WaitKind.FrameEnd);

    /// <summary>Until the next physics step is done.</summary>
    public static Wait Step => new(WaitKind.Step);

    /// <summary>So many seconds of scaled time.</summary>
    public static Wait Seconds(double seconds) => new(WaitKind.Seconds, seconds);

    /// <summary>So many seconds of real time, whatever the game's speed.</summary>
    public static Wait RealSeconds(double seconds) => new(WaitKind.RealSeconds, seconds);
}
