using Effect;

namespace PlayerData;

/// <summary>The registry of features that give lasting bonuses. Each adds itself in its part of this class.</summary>
public sealed partial class EffectSources : Registry<EffectSource>
{
    /// <summary>Returns the current bonuses of a group.</summary>
    public static IEnumerable<EffectData> Gather(EffectRound round) =>
        Singleton.Of<EffectSources>().Entries.Where(source => source.Round == round)
            .SelectMany(static source => source.Effects());
}
