namespace Gameplay.Mode;

/// <summary>Counts down the time limit of a fight, in game time.</summary>
public sealed class FightCountdown
{
    private Coroutine timer;
    private double endTime;
    private float secondsLeftWhenStopped;

    /// <summary>The time limit in seconds.</summary>
    public float TotalSeconds { get; private set; }

    /// <summary>The remaining seconds. They stay the same after <see cref="Stop"/>.</summary>
    public float SecondsLeft => timer.IsRunning ? Math.Max(0, (float)(endTime - Game.Current.Clock.Time)) : secondsLeftWhenStopped;

    /// <summary>Whether the countdown is running, which means that the fight isn't decided yet.</summary>
    public bool IsRunning => timer.IsRunning;

    /// <summary>Starts the countdown.</summary>
    /// <param name="owner">The component that runs the timer. The countdown ends when its object is deactivated.</param>
    /// <param name="seconds">The time limit in seconds.</param>
    /// <param name="onFinish">Called when the time is up.</param>
    public void Start(Component owner, float seconds, Action onFinish)
    {
        timer.Stop();
        TotalSeconds = seconds;
        secondsLeftWhenStopped = 0;
        endTime = Game.Current.Clock.Time + seconds;
        timer = owner.After(seconds, onFinish);
    }

    public void Stop()
    {
        secondsLeftWhenStopped = SecondsLeft;
        timer.Stop();
    }
}
