using Gameplay;
using Gameplay.Mode;

namespace Skill;

/// <summary>Brings skills onto the field for whoever casts them: the bar, a relic, an artifact.</summary>
public sealed class SkillCaster
{
    // By skill. Asking the last object first saves us from taking one out of the pool only to put it back.
    private readonly Dictionary<int, SkillBase> lastTries = [];

    /// <summary>A skill that can begin now, with its numbers. None if it can't, and then nothing has happened.</summary>
    /// <remarks>
    /// Whoever gets it lets it begin by <see cref="SkillBase.EnterStatus"/>. While a boss makes its entrance none can: no hit
    /// would land.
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
