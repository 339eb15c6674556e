namespace Skill;

/// <summary>Whom the hits of a skill may land on.</summary>
public enum SkillTarget
{
    none = 0,
    aoe = 1,
    single = 2,
}
