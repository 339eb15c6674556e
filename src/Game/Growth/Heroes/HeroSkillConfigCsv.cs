using Effect;
using Skill;

namespace Player;

/// <summary>A hero's own skill.</summary>
/// <param name="Id">The hero.</param>
/// <param name="LevelUnlock">The level at which the hero learns it.</param>
/// <param name="SkillTarget">Whom its hits may land on.</param>
/// <param name="SkillDamages">What a hit deals, in attacks, from each of these levels on.</param>
/// <param name="SkillDuration">The seconds that it lasts, or -1 if it ends with its motion.</param>
/// <param name="SkillInterval">The seconds between the hits of one that lasts.</param>
/// <param name="SkillCooldown">The seconds from its end to the next one.</param>
/// <param name="Effects">What it does besides.</param>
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

    /// <summary>What a hit deals at a level of the hero, in attacks.</summary>
    public float GetSkillDamage(int level)
    {
        // Some heroes ask with every blow.
        var damage = 0f;
        for (var i = 0; i < SkillDamages.Count && SkillDamages[i].Level <= level; i++)
        {
            damage = SkillDamages[i].Damage;
        }

        return damage;
    }

    /// <summary>
    /// What fills its description: damage in percent, interval, duration, cooldown, then value and duration of the first
    /// effect.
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
