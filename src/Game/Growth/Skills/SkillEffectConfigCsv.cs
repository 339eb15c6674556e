using Effect;

namespace Skill;

/// <summary>The values of a skill in battle, from the table of skills.</summary>
/// <param name="SkillId">The id of the skill.</param>
/// <param name="SkillTarget">Whether its hits reach one enemy or several.</param>
/// <param name="SkillDamage">The damage of a hit at level 1, as a multiple of the hero's attack.</param>
/// <param name="EnhanceSkillDamage">What each further level adds to that.</param>
/// <param name="SkillDuration">The seconds that it lasts, or -1 if it has no fixed duration.</param>
/// <param name="SkillInterval">The seconds between its hits; for some skills the hits in a second.</param>
/// <param name="SkillCooldown">The seconds from its end to the next cast.</param>
/// <param name="Effects">Its further effects, and what each level adds to their values.</param>
public sealed record SkillEffectConfigCsv(
    int SkillId, SkillTarget SkillTarget, float SkillDamage, float EnhanceSkillDamage, float SkillDuration,
    float SkillInterval, float SkillCooldown, IReadOnlyList<(EffectData Effect, float EnhanceValue)> Effects)
{
    public static SkillEffectConfigCsv Read(TableRow row) => new(
        row["id"].Int,
        row["target"].Enum<SkillTarget>(),
        row["damage"].Float,
        row["damage_per_level"].Float,
        row["duration"].Float,
        row["interval"].Float,
        row["cooldown"].Float,
        row["effects"].List(EffectData.ReadWithEnhanceValue));
}
