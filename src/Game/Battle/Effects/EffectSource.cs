namespace Effect;

/// <summary>A feature that gives lasting bonuses.</summary>
/// <remarks>
/// When they change, the feature works them out anew, saves, and publishes <see cref="ReloadEffectMessage"/>; pets, gear
/// and skills tell the hero's stats by their own messages.
/// </remarks>
public sealed class EffectSource
{
    public EffectSource(EffectRound round, Func<IEnumerable<EffectData>> effects)
    {
        Round = round;
        Effects = effects;
        Singleton.Of<List<EffectSource>>().Add(this);
    }

    public EffectRound Round { get; }

    /// <summary>What it gives now.</summary>
    public Func<IEnumerable<EffectData>> Effects { get; }
}
