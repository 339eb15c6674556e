using Engine;

namespace Platform;

/// <summary>An ad while it plays. It counts its own time; whoever shows it only looks.</summary>
/// <param name="clock">The clock of the game, which stands still meanwhile but for its real time.</param>
public sealed class RunningAd(Clock clock)
{
    /// <summary>The seconds that earn the reward.</summary>
    public const float Length = 5;

    /// <summary>The seconds after which it leaves by itself, so that nobody who went away holds up the game.</summary>
    internal const float LongestStay = Length + 4;

    private readonly TaskCompletionSource left = new();
    private readonly double start = clock.RealTime;

    /// <summary>The seconds that are left until the reward.</summary>
    public float Remaining => Math.Max(Length - (float)(clock.RealTime - start), 0);

    public bool IsRewarded => Remaining <= 0;

    /// <summary>Called when the player touches what is advertised.</summary>
    public Action? Clicked { get; init; }

    internal Task Left => left.Task;

    /// <summary>The player has seen enough, or too much.</summary>
    public void Leave() => left.TrySetResult();
}
