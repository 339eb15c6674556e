namespace Utils;

/// <summary>Shows something a beat after its own object, each time anew. Where the object is gone by then, it never shows.</summary>
public sealed class EffectAppearDelay : Component
{
    private readonly Action show;
    private Routine activeEffect;

    public EffectAppearDelay() => show = () => Effect!.Active = true;

    /// <summary>What follows.</summary>
    public required SceneObject Effect { get; init; }

    /// <summary>In seconds of the game's time.</summary>
    public float TimeAppearDelay { get; init; }

    protected override void Enabled()
    {
        activeEffect.Stop();
        Effect.Active = false;
        activeEffect = After(TimeAppearDelay, show);
    }

    protected override void Disabled() => activeEffect.Stop();
}
