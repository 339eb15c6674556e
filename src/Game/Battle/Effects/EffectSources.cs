using Effect;

namespace PlayerData;

/// <summary>
/// The registry of features that give lasting bonuses. Each feature adds itself in its own part of this partial class.
/// </summary>
public sealed partial class EffectSources : Registry<EffectSource>
{
    /// <summary>Returns the current bonuses of a group.</summary>
    public static IEnumerable<EffectData> GetBonuses(EffectGroup group) =>
        Singleton.Of<EffectSources>().Entries.Where(source => source.Group == group)
            .SelectMany(static source => source.Effects());
}
