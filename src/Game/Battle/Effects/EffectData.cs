using Character;
using Pet;

namespace Effect;

/// <summary>An effect, such as a bonus: the value that it changes, by how much, for whom, and for how long.</summary>
/// <param name="EffectType">The value that it changes.</param>
/// <param name="EffectValue">The amount; a share for the calculations that multiply.</param>
/// <param name="EffectCalculation">How it changes the value.</param>
/// <param name="EffectTarget">Whose value it changes.</param>
/// <param name="EffectDuration">Seconds, or -1 for a bonus without an end.</param>
/// <param name="EffectInterval">Seconds after which it is applied again, or 0 if it is applied once.</param>
/// <param name="EffectTargetId">The stat, skill, rarity or family of pets that is meant, depending on the type.</param>
public readonly record struct EffectData(
    EffectType EffectType, float EffectValue, CalculationType EffectCalculation, EffectTarget EffectTarget,
    float EffectDuration = -1, float EffectInterval = 0, int EffectTargetId = 0)
{
    public bool IsEndless => EffectDuration < 0;

    /// <summary>The receiver of a lasting bonus. A bonus on "self" is one on the hero.</summary>
    public EffectTarget Receiver => EffectTarget == EffectTarget.self ? EffectTarget.hero : EffectTarget;

    /// <summary>
    /// Reads a bonus from a table: type, target id, value, calculation, target, and for timed ones also duration and
    /// interval. <c>stat_change:attack:0.05:multiply_add:hero</c>, <c>regen_health::0.02:add:self:10:1</c>.
    /// </summary>
    public static EffectData Read(TableCell cell)
    {
        var type = cell[0].Enum<EffectType>();
        return new EffectData(
            type, cell[2].Float, cell[3].Enum<CalculationType>(), cell[4].Enum<EffectTarget>(),
            cell[5].IsEmpty ? -1 : cell[5].Float, cell[6].IsEmpty ? 0 : cell[6].Float, ReadTargetId(type, cell[1]));
    }

    /// <summary>Reads a bonus that ends with its growth per level: <c>hero_dodge::0.2:add:self:8:0:0.002</c>.</summary>
    public static (EffectData Effect, float EnhanceValue) ReadWithEnhanceValue(TableCell cell) =>
        (Read(cell), cell[7].IsEmpty ? 0 : cell[7].Float);

    /// <summary>Returns this bonus at a higher level. This one is its state at level 1.</summary>
    /// <param name="level">The level.</param>
    /// <param name="enhanceValue">How much each further level adds.</param>
    public EffectData AtLevel(int level, float enhanceValue) =>
        this with { EffectValue = EffectValue + (enhanceValue * (level - 1)) };

    /// <summary>Returns a lasting bonus on a stat of the hero.</summary>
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
