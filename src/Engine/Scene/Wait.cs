namespace Engine;

internal enum WaitKind { Seconds, RealSeconds, Frame, FrameEnd, Step }

/// <summary>The value that a coroutine yields: how long it waits before it continues.</summary>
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

    /// <summary>A number of seconds at the speed of the game.</summary>
    public static Wait Seconds(double seconds) => new(WaitKind.Seconds, seconds);

    /// <summary>A number of seconds of real time, whatever the speed of the game.</summary>
    public static Wait RealSeconds(double seconds) => new(WaitKind.RealSeconds, seconds);
}
