using Character;
using Effect;

namespace Skill;

/// <summary>Extensions that roll the damage of a skill, and begin the effects that it has on its caster.</summary>
public static class SkillCasting
{
    /// <summary>Rolls the damage of a hit on one fighter, or, without a target, on every enemy that it reaches.</summary>
    public static DamageTransfer LoadDamage(
        this SkillEffectDataMessage skill, CharacterBridge caster, CharacterBridge? target)
    {
        var damage = caster.CharacterStatsBridge.GetAttackCalculated(out var isCritical) * skill.SkillDamage;
        return new DamageTransfer(damage, isCritical, caster, target);
    }

    /// <summary>Rolls the damage of a hit on the skill's target: the caster's target, or every enemy in reach.</summary>
    public static DamageTransfer LoadDamage(this SkillEffectDataMessage skill, CharacterBridge caster) =>
        skill.LoadDamage(caster, skill.SkillTarget == SkillTarget.single ? caster.CharacterBehaviour.Enemy : null);

    /// <summary>Begins the effects that the skill has on its caster.</summary>
    /// <param name="skill">The values of the cast.</param>
    /// <param name="caster">The fighter that has cast the skill.</param>
    /// <param name="type">The kind of skill, which identifies the giver of the effects.</param>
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
