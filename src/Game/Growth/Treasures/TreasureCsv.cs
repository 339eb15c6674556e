using System.Runtime.CompilerServices;
using Effect;
using Owned;
using Pet;

namespace Treasures;

/// <summary>A row of the table of relics or artifacts.</summary>
/// <param name="Kind">The kind. One treasure of each kind can be equipped.</param>
/// <param name="OwnedBonuses">The bonuses that count as soon as the treasure is owned.</param>
/// <param name="SkillType">What the skill does while the treasure is equipped.</param>
/// <param name="SkillValue">The parameter of the skill at level 1: seconds, or a share of health, by its type.</param>
/// <param name="SkillEnhanceValue">What each further level adds to that.</param>
/// <param name="Effects">The effects of the skill, or what it casts, and what each level adds to their values.</param>
public sealed record TreasureCsv(
    int Id, int Kind, IReadOnlyList<StatBonusCsv> OwnedBonuses, TreasureSkillType SkillType, float SkillValue,
    float SkillEnhanceValue, IReadOnlyList<(EffectData Effect, float EnhanceValue)> Effects)
{
    public TreasureTriggerType TriggerType { get; private init; }

    /// <summary>
    /// What activates the skill: a <see cref="PetType"/>, or the id of a pet or of another skill. It depends on
    /// <see cref="TriggerType"/>.
    /// </summary>
    public int TriggerTargetId { get; private init; }

    /// <summary>If a type of pets activates the skill: how many of them have to be equipped.</summary>
    public int RequiredPetCount { get; private init; }

    /// <summary>
    /// Reads a row. The trigger is written as equip_pet_type:fox:2 or skill_active:104, and is empty if the skill is
    /// always active.
    /// </summary>
    /// <typeparam name="TKind">The enum of the kinds.</typeparam>
    public static TreasureCsv Read<TKind>(TableRow row)
        where TKind : struct, Enum
    {
        var trigger = row["trigger"];
        var triggerType = trigger.IsEmpty ? TreasureTriggerType.none : trigger[0].Enum<TreasureTriggerType>();
        var treasure = new TreasureCsv(
            row.Key("id").Int, Unsafe.BitCast<TKind, int>(row["type"].Enum<TKind>()), row["owned"].List(StatBonusCsv.Read),
            row["skill"].Enum<TreasureSkillType>(), row["value"].Float, row["value_per_level"].Float,
            row["effects"].List(EffectData.ReadWithEnhanceValue))
        {
            TriggerType = triggerType,
            TriggerTargetId = triggerType switch
            {
                TreasureTriggerType.none => 0,
                TreasureTriggerType.equip_pet_type => (int)trigger[1].Enum<PetType>(),
                _ => trigger[1].Int,
            },
            RequiredPetCount = triggerType == TreasureTriggerType.equip_pet_type ? trigger[2].Int : 0,
        };
        return treasure.Effects.Count > 0 ? treasure : throw row["effects"].Error("does nothing");
    }

    /// <summary>The parameter of the skill at a level: seconds, or a share of health, by its type.</summary>
    public float GetSkillValue(int level) => SkillValue + (SkillEnhanceValue * (level - 1));

    /// <summary>The effects of the skill at a level.</summary>
    public IEnumerable<EffectData> GetSkillEffects(int level) =>
        Effects.Select(growing => growing.Effect.AtLevel(level, growing.EnhanceValue));
}
