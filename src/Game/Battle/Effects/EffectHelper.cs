using System.Runtime.InteropServices;
using Character;

namespace Effect;

/// <summary>Applies effects to a value.</summary>
public static class EffectHelper
{
    public static BigNumber CalculateEffectValue(BigNumber valueBase, IReadOnlyList<EffectData> effects) =>
        new EffectSums(effects).Apply(valueBase);

    public static float CalculateEffectValue(float valueBase, IReadOnlyList<EffectData> effects) =>
        new EffectSums(effects).Apply(valueBase);

    /// <summary>Applies one effect. If several are applied one after the other, their percentages multiply.</summary>
    public static float CalculateEffectValue(float valueBase, EffectData effect)
    {
        var sums = default(EffectSums);
        sums.Add(effect);
        return sums.Apply(valueBase);
    }

    /// <summary>Returns the stats with the effects applied. The target id of each effect names its stat.</summary>
    public static Stats GetStatChangeFromEffects(IReadOnlyList<EffectData> effects, Stats baseStats)
    {
        var sums = new Dictionary<StatType, EffectSums>();
        foreach (var effect in effects)
        {
            CollectionsMarshal.GetValueRefOrAddDefault(sums, (StatType)effect.EffectTargetId, out _).Add(effect);
        }

        var stats = new Stats(baseStats);
        foreach (var (stat, sum) in sums)
        {
            stats.ReplaceStat(stat, sum.Apply(stats.GetStat(stat)));
        }

        return stats;
    }

    /// <summary>Merges effects that change the same thing for the same receiver, to show them as one line.</summary>
    public static List<EffectData> CombineEffects(IEnumerable<EffectData> effects) =>
    [
        .. effects.GroupBy(static effect => (effect.EffectType, effect.Receiver, effect.EffectTargetId))
            .Select(static group => group.First() with { EffectValue = group.Sum(static effect => effect.EffectValue) }),
    ];
}
