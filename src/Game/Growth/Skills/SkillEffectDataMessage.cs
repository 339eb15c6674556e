using Effect;
using Player;

namespace Skill;

/// <summary>The values of one cast of a skill.</summary>
/// <param name="Id">The skill; for a hero's own skill the hero.</param>
/// <param name="SkillTarget">Whom its hits may land on.</param>
/// <param name="SkillDamage">The damage of a hit, as a multiple of the caster's attack.</param>
/// <param name="SkillDuration">The seconds that it lasts, or -1 if it ends by itself.</param>
/// <param name="SkillInterval">The seconds between its hits.</param>
/// <param name="SkillCooldown">The seconds from its end to the next cast.</param>
/// <param name="Effects">Its further effects.</param>
public readonly record struct SkillEffectDataMessage(
    int Id, SkillTarget SkillTarget, float SkillDamage, float SkillDuration, float SkillInterval, float SkillCooldown,
    IReadOnlyList<EffectData> Effects)
{
    /// <summary>A skill of the bar at a level.</summary>
    public SkillEffectDataMessage(SkillEffectConfigCsv skill, int level)
        : this(skill.SkillId, skill.SkillTarget, skill.SkillDamage + (skill.EnhanceSkillDamage * (level - 1)),
            skill.SkillDuration, skill.SkillInterval, skill.SkillCooldown,
            [.. skill.Effects.Select(grown => grown.Effect.AtLevel(level, grown.EnhanceValue))])
    {
    }

    /// <summary>A hero's own skill at a level of the hero.</summary>
    public SkillEffectDataMessage(HeroSkillConfigCsv skill, int heroLevel)
        : this(skill.Id, skill.SkillTarget, skill.GetSkillDamage(heroLevel), skill.SkillDuration, skill.SkillInterval,
            skill.SkillCooldown, skill.Effects)
    {
    }

    public IReadOnlyList<EffectData> Effects { get => field ?? []; init; } = Effects;

    public bool IsEndless => SkillDuration < 0;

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
