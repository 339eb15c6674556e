using Cheat;
using Effect;
using Notification;
using Skill;
using UnlockFeature;

namespace PlayerData;

public static partial class PlayerService
{
    public static SkillService SkillService => Get<SkillService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerSkillCollection> SkillCollection { get; } = new("player_skills");
}

public sealed partial class ResourceKinds
{
    public ResourceKind Skill { get; } = MakeForOwnedItems(
        ResourceType.skill, static () => PlayerService.SkillService.Skills, ModalType.modal_skill_detail,
        LocalizeConstant.SKILL_NAME, LoadSpriteService.LoadSkillIconSquare);
}

public sealed partial class EffectSources
{
    public EffectSource Skills { get; } = MakeForOwnedItems(EffectGroup.skills, ResourceType.skill);
}

public sealed partial class NotificationConditions
{
    public NotificationCondition SkillEnhance { get; } = new(
        NotificationType.skill_enhance, FeatureType.skill, static () => PlayerService.SkillService.Skills.CanEnhanceAll());

    public IReadOnlyList<NotificationCondition> SkillSlots { get; } = MakeSlotConditions(
        NotificationType.skill_slot_1, FeatureType.skill_slot1, PlayerSkillCollection.SLOT_MAX,
        static () => PlayerService.SkillService.Skills);
}

public sealed partial class CheatRows
{
    public CheatRowDefinition Skill { get; } =
        MakeForOwnedItems(CheatRowType.skill, "Skill", static () => PlayerService.SkillService.Skills);
}
