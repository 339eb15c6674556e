using Gameplay;
using Gameplay.Mode;

namespace Skill;

/// <summary>Spawns skills for everything that casts them: the skill bar, relics and artifacts.</summary>
public sealed class SkillCaster
{
    // By skill. Asking the last object first saves us from taking one out of the pool only to put it back.
    private readonly Dictionary<int, SkillBase> lastTries = [];

    /// <summary>Returns a skill that can begin now, with its values set, or null if it can't.</summary>
    /// <remarks>
    /// The caller begins the cast with <see cref="SkillBase.EnterStatus"/>. No skill can begin while a boss makes its
    /// entrance, as no hit would land.
    /// </remarks>
    public SkillBase? Take(int skillId)
    {
        if (ManagerModeBase.Instance is not { IsSpawningBoss: false } ||
            (lastTries.TryGetValue(skillId, out var last) && !last.CanActiveSkill()) ||
            GamePlayHelper.SpawnSkill(skillId) is not { } skill)
        {
            return null;
        }

        lastTries[skillId] = skill;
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
