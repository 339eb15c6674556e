using Character;
using Effect;

namespace Skill;

/// <summary>What the numbers of a cast mean for the one who casts it.</summary>
public static class SkillCasting
{
    /// <summary>Rolls a hit for one fighter, or for all whom it meets.</summary>
    public static DamageTransfer LoadDamage(
        this SkillEffectDataMessage skill, CharacterBridge caster, CharacterBridge? target)
    {
        var damage = caster.CharacterStatsBridge.GetAttackCalculated(out var isCritical) * skill.SkillDamage;
        return new DamageTransfer(damage, isCritical, caster, target);
    }

    /// <summary>Rolls a hit for whom the skill is meant: the foe of the caster alone, or all.</summary>
    public static DamageTransfer LoadDamage(this SkillEffectDataMessage skill, CharacterBridge caster) =>
        skill.LoadDamage(caster, skill.SkillTarget == SkillTarget.single ? caster.CharacterBehaviour.Enemy : null);

    /// <summary>Gives the caster what the skill does for it.</summary>
    /// <param name="skill">The numbers of the cast.</param>
    /// <param name="caster">Who has cast it.</param>
    /// <param name="type">What kind of skill it is.</param>
    public static void TriggerEffectForSelf(
        this SkillEffectDataMessage skill, CharacterBridge caster, EffectGiverType type = EffectGiverType.skill)
    {
        foreach (var effect in skill.Effects)
        {
            if (effect.EffectTarget == EffectTarget.self)
            {
                caster.CharacterEffectBridge.ActiveEffect(effect, new EffectGiver(type, skill.Id));
            }
        }
    }
}
