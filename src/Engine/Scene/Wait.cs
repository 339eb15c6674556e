namespace Engine;

internal enum WaitKind { Seconds, RealSeconds, Frame, FrameEnd, Step }

/// <summary>The value that a coroutine yields: how long it waits before it continues.</summary>
public readonly struct Wait
{
    internal readonly WaitKind Kind;
    internal readonly double Duration;

    private Wait(WaitKind kind, double length = 0)
    {
        Kind = kind;
        Duration = length;
    }

    /// <summary>Waits until the updates of the next frame are done.</summary>
    public static Wait Frame => new(WaitKind.Frame);

    /// <summary>Waits until the end of this frame.</summary>
    public static Wait FrameEnd => new(WaitKind.FrameEnd);

    /// <summary>Waits until the next physics step is done.</summary>
    public static Wait Step => new(WaitKind.Step);

    /// <summary>Waits for some seconds at the speed of the game.</summary>
    public static Wait Seconds(double seconds) => new(WaitKind.Seconds, seconds);

    /// <summary>Waits for some seconds of real time, whatever the speed of the game.</summary>
    public static Wait RealSeconds(double seconds) => new(WaitKind.RealSeconds, seconds);
}
