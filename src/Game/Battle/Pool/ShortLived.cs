namespace Utils;

/// <summary>Ends its object some time after it was activated. Each activation restarts the time.</summary>
public abstract class ShortLived : Component
{
    private readonly Action end;
    private Coroutine countdown;

    protected ShortLived() => end = End;

    /// <summary>The time until the end, in seconds of the game's time.</summary>
    public float LifeTime { get; init; }

    protected abstract void End();

    protected override void Enabled() => countdown = After(LifeTime, end);

    protected override void Disabled() => countdown.Stop();
}
