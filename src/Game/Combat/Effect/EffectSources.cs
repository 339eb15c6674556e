namespace Effect;

/// <summary>The features that give lasting bonuses.</summary>
/// <remarks>
/// A feature joins with its line here. When its bonuses change it works them out anew, saves, and publishes
/// <see cref="ReloadEffectMessage"/>; pets, gear and skills tell the hero's stats by their own messages.
/// </remarks>
public sealed class EffectSources
{
    private readonly List<Func<IEnumerable<EffectData>>>[] rounds =
        [.. Enum.GetValues<EffectRound>().Select(static _ => new List<Func<IEnumerable<EffectData>>>())];

    public void Add(EffectRound round, Func<IEnumerable<EffectData>> source) => rounds[(int)round].Add(source);

    /// <summary>The bonuses that there are now.</summary>
    public IEnumerable<EffectData> Gather(EffectRound round) => rounds[(int)round].SelectMany(static source => source());
}
