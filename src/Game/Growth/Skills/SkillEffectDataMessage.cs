using Effect;
using Player;

namespace Skill;

/// <summary>The values of one cast of a skill.</summary>
/// <param name="Id">The id of the skill; for a hero's own skill, the id of the hero.</param>
/// <param name="SkillTarget">Whether its hits reach one enemy or several.</param>
/// <param name="SkillDamage">The damage of a hit, as a multiple of the caster's attack.</param>
/// <param name="SkillDuration">The seconds that it lasts, or -1 if it has no fixed duration.</param>
/// <param name="SkillInterval">The seconds between its hits; for some skills the hits in a second.</param>
/// <param name="SkillCooldown">The seconds from its end to the next cast.</param>
/// <param name="Effects">Its further effects.</param>
public readonly record struct SkillEffectDataMessage(
    int Id, SkillTarget SkillTarget, float SkillDamage, float SkillDuration, float SkillInterval, float SkillCooldown,
    IReadOnlyList<EffectData> Effects)
{
    /// <summary>Creates the values of a skill from the skill bar at a level.</summary>
    public SkillEffectDataMessage(SkillEffectConfigCsv skill, int level)
        : this(skill.SkillId, skill.SkillTarget, skill.SkillDamage + (skill.EnhanceSkillDamage * (level - 1)),
            skill.SkillDuration, skill.SkillInterval, skill.SkillCooldown,
            [.. skill.Effects.Select(growing => growing.Effect.AtLevel(level, growing.EnhanceValue))])
    {
    }

    /// <summary>Creates the values of a hero's own skill at a level of the hero.</summary>
    public SkillEffectDataMessage(HeroSkillConfigCsv skill, int heroLevel)
        : this(skill.Id, skill.SkillTarget, skill.GetSkillDamage(heroLevel), skill.SkillDuration, skill.SkillInterval,
            skill.SkillCooldown, skill.Effects)
    {
    }

    public IReadOnlyList<EffectData> Effects { get => field ?? []; init; } = Effects;

    public bool HasNoFixedDuration => SkillDuration < 0;

    /// <summary>
    /// The values for the placeholders in a skill's description: damage in percent, interval, duration, then value and
    /// duration of the first effect. Not for heroes' own skills.
    /// </summary>
    public object[] GetParam()
    {
        var effect = Effects.Count > 0 ? Effects[0] : default;
        return
        [
            MathF.Round(SkillDamage * 100), SkillInterval, SkillDuration, effect.GetDescriptionValue(),
            effect.EffectDuration,
        ];
    }
}
