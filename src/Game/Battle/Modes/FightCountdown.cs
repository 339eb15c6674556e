namespace Gameplay.Mode;

/// <summary>The time that a mode gives for a fight. It runs in the game's time, whether anybody sees it or not.</summary>
public sealed class FightCountdown
{
    private Routine running;
    private double end;
    private float stoppedAt;

    /// <summary>The seconds it began with.</summary>
    public float Total { get; private set; }

    /// <summary>The seconds that are left. Once stopped it stands.</summary>
    public float Left => running.IsRunning ? Math.Max(0, (float)(end - Game.Current.Clock.Time)) : stoppedAt;

    /// <summary>Whether it counts: something is still to be decided.</summary>
    public bool IsRunning => running.IsRunning;

    /// <summary>Counts down, and calls back when the time is up.</summary>
    /// <param name="owner">Without it nothing is counted.</param>
    /// <param name="seconds">How long.</param>
    /// <param name="onFinish">What happens then.</param>
    public void Start(Component owner, float seconds, Action onFinish)
    {
        running.Stop();
        Total = seconds;
        stoppedAt = 0;
        end = Game.Current.Clock.Time + seconds;
        running = owner.After(seconds, onFinish);
    }

    public void Stop()
    {
        stoppedAt = Left;
        running.Stop();
    }
}
