using Gameplay;
using Gameplay.Mode;

namespace Skill;

/// <summary>Spawns skills for everything that casts them: the skill bar, relics and artifacts.</summary>
public sealed class SkillCaster
{
    // The last pooled object of each skill, by the skill's id. If that object says that the skill can't begin, no other
    // object has to be taken from the pool to find that out.
    private readonly Dictionary<int, SkillBase> lastSkills = [];

    /// <summary>Returns a skill that can begin now, with its values set, or null if it can't.</summary>
    /// <remarks>
    /// The caller begins the cast with <see cref="SkillBase.EnterStatus"/>. No skill can begin while a boss makes its
    /// entrance, because no hit lands during that time.
    /// </remarks>
    public SkillBase? TrySpawn(int skillId)
    {
        if (ManagerModeBase.Instance is not { IsSpawningBoss: false } ||
            (lastSkills.TryGetValue(skillId, out var lastSkill) && !lastSkill.CanActiveSkill()) ||
            GamePlayHelper.SpawnSkill(skillId) is not { } skill)
        {
            return null;
        }

        lastSkills[skillId] = skill;
        if (PlayerService.SkillService.TryGetSkillEffectDataMessage(skillId, out var data))
        {
            skill.InitData(data);
            if (skill.CanActiveSkill())
            {
                return skill;
            }
        }

        skill.DeSpawnSkill();
        return null;
    }
}
