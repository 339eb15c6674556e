namespace Utils;

/// <summary>
/// Activates another object some time after its own object was activated, unless its own object is deactivated before.
/// </summary>
public sealed class EffectAppearDelay : Component
{
    private readonly Action show;
    private Coroutine delay;

    public EffectAppearDelay() => show = () => Effect!.Active = true;

    /// <summary>The object to activate.</summary>
    public required SceneObject Effect { get; init; }

    /// <summary>The delay in seconds of the game's time.</summary>
    public float TimeAppearDelay { get; init; }

    protected override void Enabled()
    {
        delay.Stop();
        Effect.Active = false;
        delay = After(TimeAppearDelay, show);
    }

    protected override void Disabled() => delay.Stop();
}
