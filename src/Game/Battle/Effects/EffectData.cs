using Character;
using Pet;

namespace Effect;

/// <summary>One bonus: what it changes, by how much, for whom and for how long.</summary>
/// <param name="EffectType">What it changes.</param>
/// <param name="EffectValue">By how much; a share for the kinds that multiply.</param>
/// <param name="EffectCalculation">How it combines with others.</param>
/// <param name="EffectTarget">For whom.</param>
/// <param name="EffectDuration">Seconds, or -1 for a bonus that lasts.</param>
/// <param name="EffectInterval">Seconds after which it works again, or 0.</param>
/// <param name="EffectTargetId">Which stat, skill, rarity or family of pets it is about, as its type asks.</param>
public readonly record struct EffectData(
    EffectType EffectType, float EffectValue, CalculationType EffectCalculation, EffectTarget EffectTarget,
    float EffectDuration = -1, float EffectInterval = 0, int EffectTargetId = 0)
{
    public bool IsEndless => EffectDuration < 0;

    /// <summary>Whom a lasting bonus reaches: what the player has for himself is the hero's.</summary>
    public EffectTarget Receiver => EffectTarget == EffectTarget.self ? EffectTarget.hero : EffectTarget;

    /// <summary>
    /// Reads a bonus as tables hold it: type, what it is about, value, calculation, target, and for a while only duration
    /// and interval. <c>stat_change:attack:0.05:multiply_add:hero</c>, <c>regen_health::0.02:add:self:10:1</c>.
    /// </summary>
    public static EffectData Read(TableCell cell)
    {
        var type = cell[0].Enum<EffectType>();
        return new EffectData(
            type, cell[2].Float, cell[3].Enum<CalculationType>(), cell[4].Enum<EffectTarget>(),
            cell[5].IsEmpty ? -1 : cell[5].Float, cell[6].IsEmpty ? 0 : cell[6].Float, ReadTargetId(type, cell[1]));
    }

    /// <summary>Reads a bonus that ends in its growth with each level: hero_dodge::0.2:add:self:8:0:0.002.</summary>
    public static (EffectData Effect, float EnhanceValue) ReadGrowing(TableCell cell) =>
        (Read(cell), cell[7].IsEmpty ? 0 : cell[7].Float);

    /// <summary>What it has grown to at a level, if this is what it is at level 1.</summary>
    /// <param name="level">The level.</param>
    /// <param name="enhanceValue">What each further level adds.</param>
    public EffectData AtLevel(int level, float enhanceValue) =>
        this with { EffectValue = EffectValue + (enhanceValue * (level - 1)) };

    /// <summary>A lasting bonus on a stat of the hero.</summary>
    public static EffectData OfStat(StatType stat, float value, CalculationType calculation = CalculationType.multiply_add) =>
        new(EffectType.stat_change, value, calculation, EffectTarget.hero, EffectTargetId: (int)stat);

    private static int ReadTargetId(EffectType type, TableCell id) => type switch
    {
        EffectType.stat_change or EffectType.base_stat_change or EffectType.pet_stat_change => (int)id.Enum<StatType>(),
        EffectType.pet_type_attack_change or EffectType.pet_type_attack_speed_change => (int)id.Enum<PetType>(),
        EffectType.use_skill_type => (int)id.Enum<RarityEnum>(),
        _ => id.IsEmpty ? 0 : id.Int,
    };
}
