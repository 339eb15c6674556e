using Effect;
using Skill;

namespace Player;

/// <summary>A hero's own skill.</summary>
/// <param name="Id">The id of the hero.</param>
/// <param name="LevelUnlock">The level at which the hero learns it.</param>
/// <param name="SkillTarget">Whether its hits reach one enemy or several.</param>
/// <param name="SkillDamages">The damage of a hit from each of these levels on, as a multiple of the attack.</param>
/// <param name="SkillDuration">The seconds that it lasts, or -1 if it has no fixed duration.</param>
/// <param name="SkillInterval">The seconds between its hits, if it hits at intervals.</param>
/// <param name="SkillCooldown">The seconds from its end to the next cast.</param>
/// <param name="Effects">Its further effects.</param>
public sealed record HeroSkillConfigCsv(
    int Id, int LevelUnlock, SkillTarget SkillTarget, IReadOnlyList<(int Level, float Damage)> SkillDamages,
    float SkillDuration, float SkillInterval, float SkillCooldown, IReadOnlyList<EffectData> Effects)
{
    public static HeroSkillConfigCsv Read(TableRow row) => new(
        row.Key("id").Int,
        row["level_unlock"].Int,
        row["target"].Enum<SkillTarget>(),
        row["damages"].List(static step => (step[0].Int, step[1].Float)),
        row["duration"].Float,
        row["interval"].Float,
        row["cooldown"].Float,
        row["effects"].List(EffectData.Read));

    /// <summary>The damage of a hit at a level of the hero, as a multiple of the hero's attack.</summary>
    public float GetSkillDamage(int level)
    {
        // A loop without allocations, as some heroes call this with every hit.
        var damage = 0f;
        for (var i = 0; i < SkillDamages.Count && SkillDamages[i].Level <= level; i++)
        {
            damage = SkillDamages[i].Damage;
        }

        return damage;
    }

    /// <summary>
    /// The values for the placeholders in the skill's description: damage in percent, interval, duration, cooldown,
    /// then value and duration of the first effect.
    /// </summary>
    public object[] GetParam(int level)
    {
        var effect = Effects.Count > 0 ? Effects[0] : default;
        return
        [
            MathF.Round(GetSkillDamage(level) * 100), SkillInterval, SkillDuration, SkillCooldown,
            effect.GetDescriptionValue(), effect.EffectDuration,
        ];
    }
}
