using Effect;

namespace Skill;

/// <summary>What a skill does in battle.</summary>
/// <param name="SkillId">The skill.</param>
/// <param name="SkillTarget">Whom its hits may land on.</param>
/// <param name="SkillDamage">What a hit deals at level 1, in attacks.</param>
/// <param name="EnhanceSkillDamage">What each further level adds to that.</param>
/// <param name="SkillDuration">The seconds that it lasts, or -1 if it ends by itself.</param>
/// <param name="SkillInterval">The seconds between its hits; for some skills the hits in a second.</param>
/// <param name="SkillCooldown">The seconds from its end to the next cast.</param>
/// <param name="Effects">What it does besides, and by how much that grows with each level.</param>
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
        row["effects"].List(EffectData.ReadGrowing));
}
