using System.Runtime.CompilerServices;
using Effect;
using Owned;
using Pet;

namespace Treasures;

/// <summary>What the tables say of a treasure.</summary>
/// <param name="Id">Its number.</param>
/// <param name="Kind">Its kind; one of each can be worn.</param>
/// <param name="OwnedBonuses">What it gives once it is owned.</param>
/// <param name="SkillType">What it does while it is worn.</param>
/// <param name="SkillValue">The seconds or the share that its skill asks for.</param>
/// <param name="SkillEnhanceValue">What each further level adds to that.</param>
/// <param name="Effects">What its skill changes or casts, and by how much that grows with each level.</param>
public sealed record TreasureCsv(
    int Id, int Kind, IReadOnlyList<StatBonusCsv> OwnedBonuses, TreasureSkillType SkillType, float SkillValue,
    float SkillEnhanceValue, IReadOnlyList<(EffectData Effect, float EnhanceValue)> Effects)
{
    public TreasureTriggerType TriggerType { get; private init; }

    /// <summary>The family of pets, the pet or the skill that wakes it.</summary>
    public int TriggerTargetId { get; private init; }

    /// <summary>How many pets it takes.</summary>
    public int TriggerValue { get; private init; }

    /// <summary>Reads a row. What wakes the skill is told as equip_pet_type:fox:2, skill_active:104, or not at all.</summary>
    /// <typeparam name="TKind">The kinds of its family.</typeparam>
    public static TreasureCsv Read<TKind>(TableRow row)
        where TKind : struct, Enum
    {
        var trigger = row["trigger"];
        var triggerType = trigger.IsEmpty ? TreasureTriggerType.none : trigger[0].Enum<TreasureTriggerType>();
        var treasure = new TreasureCsv(
            row.Key("id").Int, Unsafe.BitCast<TKind, int>(row["type"].Enum<TKind>()), row["owned"].List(StatBonusCsv.Read),
            row["skill"].Enum<TreasureSkillType>(), row["value"].Float, row["value_per_level"].Float,
            row["effects"].List(EffectData.ReadGrowing))
        {
            TriggerType = triggerType,
            TriggerTargetId = triggerType switch
            {
                TreasureTriggerType.none => 0,
                TreasureTriggerType.equip_pet_type => (int)trigger[1].Enum<PetType>(),
                _ => trigger[1].Int,
            },
            TriggerValue = triggerType == TreasureTriggerType.equip_pet_type ? trigger[2].Int : 0,
        };
        return treasure.Effects.Count > 0 ? treasure : throw row["effects"].Error("does nothing");
    }

    /// <summary>The seconds or the share that its skill asks for at a level.</summary>
    public float GetSkillValue(int level) => SkillValue + (SkillEnhanceValue * (level - 1));

    /// <summary>What its skill changes or casts at a level.</summary>
    public IEnumerable<EffectData> GetSkillEffects(int level) =>
        Effects.Select(grown => grown.Effect.AtLevel(level, grown.EnhanceValue));
}
