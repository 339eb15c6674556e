using Effect;
using Resource;
using Skill;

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
    public ResourceKind Skill { get; } = Owned(ResourceType.skill);
}

public sealed partial class EffectSources
{
    public EffectSource Skills { get; } = Owned(EffectRound.skills, ResourceType.skill);
}
