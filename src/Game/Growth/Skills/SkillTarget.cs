namespace Skill;

/// <summary>Whether the hits of a skill reach one enemy or several.</summary>
public enum SkillTarget
{
    none = 0,
    aoe = 1,
    single = 2,
}
