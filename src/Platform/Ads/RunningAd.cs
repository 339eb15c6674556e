using Engine;

namespace Platform;

/// <summary>An ad that is being shown. It measures its own time; the view only displays it.</summary>
/// <param name="clock">The clock of the game. Only its real time advances during an ad.</param>
public sealed class RunningAd(Clock clock)
{
    /// <summary>How many seconds the player has to watch for the reward.</summary>
    public const float RewardSeconds = 5;

    /// <summary>After how many seconds the ad closes by itself, in case the player does not close it.</summary>
    internal const float AutoCloseSeconds = RewardSeconds + 4;

    private readonly TaskCompletionSource closingSource = new();
    private readonly double startTime = clock.RealTime;

    /// <summary>The seconds until the reward is earned.</summary>
    public float RemainingSeconds => Math.Max(RewardSeconds - (float)(clock.RealTime - startTime), 0);

    public bool IsRewarded => RemainingSeconds <= 0;

    /// <summary>Called when the player clicks the ad.</summary>
    public Action? Clicked { get; init; }

    internal Task Closed => closingSource.Task;

    /// <summary>Closes the ad, whether the reward has been earned or not.</summary>
    public void Close() => closingSource.TrySetResult();
}
