namespace Engine;

/// <summary>What a window shows around the game, and when it closes by itself.</summary>
public sealed record WindowOptions
{
    public required string Title { get; init; }

    /// <summary>The key of the picture that stands for the program.</summary>
    public required string Icon { get; init; }

    /// <summary>Closes after so many seconds.</summary>
    public double Seconds { get; init; } = double.PositiveInfinity;

    /// <summary>Closes after so many frames.</summary>
    public long Frames { get; init; } = long.MaxValue;

    /// <summary>A PNG file that gets the last frame.</summary>
    public string? Shot { get; init; }

    /// <summary>Told after each frame that was shown how long all of it took, without the rest until the next.</summary>
    internal Action<TimeSpan>? Shown { get; init; }
}
