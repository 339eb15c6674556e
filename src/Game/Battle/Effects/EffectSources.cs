using Effect;

namespace PlayerData;

/// <summary>Who gives lasting bonuses. Each feature adds itself in a part of this class.</summary>
public sealed partial class EffectSources : Registry<EffectSource>
{
    /// <summary>All bonuses of a round as they are now.</summary>
    public static IEnumerable<EffectData> Gather(EffectRound round) =>
        Singleton.Of<EffectSources>().Entries.Where(source => source.Round == round)
            .SelectMany(static source => source.Effects());
}
