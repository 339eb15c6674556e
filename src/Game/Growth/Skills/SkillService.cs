using Notification;
using Owned;
using UnlockFeature;

namespace Skill;

/// <summary>The player's skills, and their values in battle.</summary>
public sealed class SkillService : PlayerServiceBase<PlayerSkillCollection>
{
    // Bonuses can't shorten a cooldown to less than this share of the one in the table.
    private const float MinCooldownFactor = 0.2f;

    private readonly SkillConfigData config = Singleton.Of<LoadResourceService>().LoadCsv<SkillConfigData>();

    public SkillService()
        : base(Saved.SkillCollection)
    {
        Skills = new SlottedItems(
            ResourceType.skill, config.Skills, () => Collection.SkillOwned, () => Collection.SkillSlots,
            SavePlayerCollection)
        {
            Found = static _ => MessengerExtension.Pub(MessageId.skill_new_owned),
            Enhanced = static () => MessengerExtension.Pub(MessageId.skill_enhanced),
            Fused = static () => MessengerExtension.Pub(MessageId.skill_fused),
            Equipped = PublishSlot,
            UnEquipped = PublishSlot,
            Notifications = [NotificationType.skill_enhance, NotificationType.item_linking_skill],
            NameKey = LocalizeConstant.SKILL_TITLE,
            FirstSlotFeature = FeatureType.skill_slot1,
            PutsBestInFirstSlot = true,
            NotOwnedCode = LogicCode.SKILL_NOT_OWNED_YET,
            MaxLevelCode = LogicCode.SKILL_ALREADY_MAX_LEVEL,
            AlreadyEquippedCode = LogicCode.SKILL_ALREADY_EQUIPPED,
            SlotLockedCode = LogicCode.SKILL_SLOT_IS_NOT_UNLOCKED,
        };
        UpdateDerivedValues();
    }

    public SlottedItems Skills { get; }

    /// <summary>Whether skills are cast automatically.</summary>
    public bool GetAutoSkill() => Collection.AutoSkill;

    public void OnChangeAutoSkill(bool isAuto)
    {
        Collection.AutoSkill = isAuto;
        SavePlayerCollection();
    }

    /// <summary>
    /// Gets the values of a cast at the skill's present level, with all bonuses. A skill that the player doesn't own
    /// has level 1. Returns false if the id doesn't exist.
    /// </summary>
    public bool TryGetSkillEffectDataMessage(int skillId, out SkillEffectDataMessage data)
    {
        data = default;
        if (!config.TryGetSkillEffectConfig(skillId, out var skill))
        {
            return false;
        }

        var effectService = PlayerService.EffectService;
        data = new SkillEffectDataMessage(skill, Skills.GetLevel(skillId));
        data = data with
        {
            SkillDamage = effectService.GetAllSkillChangeAttack(data.SkillDamage, skillId),
            SkillCooldown = Math.Max(
                effectService.GetAllSkillsCooldownChange(skill.SkillCooldown), skill.SkillCooldown * MinCooldownFactor),
        };
        return true;
    }

    /// <summary>Returns how long the cooldown of a skill is: the seconds from the end of a cast to the next one.</summary>
    public float GetCooldownTime(int skillId) =>
        TryGetSkillEffectDataMessage(skillId, out var data) ? data.SkillCooldown : 0;

    /// <summary>The seconds that a skill lasts, or -1 if it has no fixed duration.</summary>
    public float GetActivateCooldownTime(int skillId) =>
        TryGetSkillEffectDataMessage(skillId, out var data) ? data.SkillDuration : 0;

    public string GetSkillDescription(int skillId) => TryGetSkillEffectDataMessage(skillId, out var data)
        ? TextOf(LocalizeConstant.SKILL_, skillId, data.GetParam())
        : "";

    protected override void UpdateDerivedValues() => Skills.Reload();

    private static void PublishSlot(int slot, int skillId) =>
        MessengerExtension.Pub(MessageId.skill_equipped, new EquipSkillMessage(slot, skillId));
}
