using Character;
using Effect;

namespace Owned;

/// <summary>A bonus that grows with the level of the item that gives it.</summary>
/// <param name="StatType">The stat that it changes: one of the hero's, or a pet's own.</param>
/// <param name="BaseValue">The value at level 1.</param>
/// <param name="EnhanceValue">What each further level adds.</param>
/// <param name="CalculationType">How it combines with other bonuses.</param>
public readonly record struct StatBonusCsv(
    StatType StatType, float BaseValue, float EnhanceValue, CalculationType CalculationType)
{
    /// <summary>
    /// Reads a cell such as attack:0.04:0.008 or critical_damage:0.03:0.0003:add: stat, value, growth, and the
    /// calculation type if it isn't multiply_add.
    /// </summary>
    public static StatBonusCsv Read(TableCell cell) => new(
        cell[0].Enum<StatType>(), cell[1].Float, cell[2].Float,
        cell[3].IsEmpty ? CalculationType.multiply_add : cell[3].Enum<CalculationType>());

    public float GetValue(int level) => BaseValue + (EnhanceValue * Math.Max(level - 1, 0));

    public EffectData GetEffect(int level) => EffectData.OfStat(StatType, GetValue(level), CalculationType);
}
