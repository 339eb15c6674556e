using Effect;
using Pet;

namespace Treasures;

/// <summary>Words in a treasure's description that stand for pets or skills. A click shows their cards.</summary>
/// <param name="Text">The words; empty for none.</param>
/// <param name="ResourceType">Whether pets are meant or skills.</param>
/// <param name="Ids">The ids of the pets or skills.</param>
public readonly record struct TreasureLink(string Text, ResourceType ResourceType, IReadOnlyList<int> Ids)
{
    private static readonly TreasureLink None = new("", default, []);

    /// <summary>The words for what activates a treasure's skill.</summary>
    public static TreasureLink OfTrigger(TreasureCsv treasure) => treasure.TriggerType switch
    {
        TreasureTriggerType.equip_pet_type => OfPetType((PetType)treasure.TriggerTargetId),
        TreasureTriggerType.equip_pet_id => Of(ResourceType.pet, LocalizeConstant.PET_NAME, treasure.TriggerTargetId),
        TreasureTriggerType.skill_active => OfSkill(treasure.TriggerTargetId),
        _ => None,
    };

    /// <summary>The words for what an effect changes or casts.</summary>
    public static TreasureLink OfTarget(EffectData effect) => effect.EffectType switch
    {
        EffectType.skill_damage_change or EffectType.use_skill => OfSkill(effect.EffectTargetId),
        EffectType.pet_type_attack_change or EffectType.pet_type_attack_speed_change =>
            OfPetType((PetType)effect.EffectTargetId),
        EffectType.use_skill_type => OfRarity((RarityEnum)effect.EffectTargetId),
        _ => None,
    };

    private static TreasureLink OfRarity(RarityEnum rarity) => new(
        Texts.Text($"{rarity}"), ResourceType.skill,
        PlayerService.SkillService.Skills.Table.GetRarityData().GetValueOrDefault(rarity) ?? []);

    private static TreasureLink OfSkill(int id) => Of(ResourceType.skill, LocalizeConstant.SKILL_NAME, id);

    private static TreasureLink OfPetType(PetType type) => new(
        TextOf(LocalizeConstant.PET_TYPE_NAME, type), ResourceType.pet,
        PlayerService.PetService.PetConfigData.GetPetIdByType(type));

    private static TreasureLink Of(ResourceType type, string name, int id) => new(TextOf(name, id), type, [id]);
}
