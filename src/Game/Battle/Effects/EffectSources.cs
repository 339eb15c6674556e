using Effect;

namespace PlayerData;

/// <summary>Who gives lasting bonuses. Each feature adds itself in a part of this class.</summary>
public sealed partial class EffectSources
{
    /// <summary>All bonuses of a round as they are now.</summary>
    public static IEnumerable<EffectData> Gather(EffectRound round)
    {
        // Each source makes itself known when it is made, and all are made with this.
        _ = Singleton.Of<EffectSources>();
        return Singleton.Of<List<EffectSource>>().Where(source => source.Round == round)
            .SelectMany(static source => source.Effects());
    }
}
