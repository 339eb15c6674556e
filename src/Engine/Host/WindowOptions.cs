namespace Engine;

/// <summary>The title and icon of the window, and when it closes by itself.</summary>
public sealed record WindowOptions
{
    public required string Title { get; init; }

    /// <summary>The key of the picture for the window's icon.</summary>
    public required string Icon { get; init; }

    /// <summary>Closes after so many seconds.</summary>
    public double MaxSeconds { get; init; } = double.PositiveInfinity;

    /// <summary>Closes after so many frames.</summary>
    public long MaxFrames { get; init; } = long.MaxValue;

    /// <summary>The PNG file into which the last frame is saved, or null.</summary>
    public string? ScreenshotPath { get; init; }

    /// <summary>Called after each frame that was shown, with the time it took, without the sleep after it.</summary>
    internal Action<TimeSpan>? FrameShown { get; init; }
}
