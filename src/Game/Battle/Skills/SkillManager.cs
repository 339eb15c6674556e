using Effect;
using Gameplay.Mode.Message;
using Owned;

namespace Skill;

/// <summary>Casts the skills of the skill bar, by hand or automatically, and keeps their cooldowns.</summary>
public sealed class SkillManager : Component, IPhysicsStep
{
    private readonly Dictionary<int, SkillChecker> skillCooldown = [];

    // The remaining cooldowns of skills at the time when they were unequipped, by skill id.
    private readonly Dictionary<int, float> unequippedCooldowns = [];
    private readonly List<int> finishedCooldowns = [];

    private static SkillService SkillService => PlayerService.SkillService;

    /// <summary>Returns the cooldown of a skill, or null if it has been ready for a while.</summary>
    public SkillChecker? GetChecker(int skillId) => skillCooldown.GetValueOrDefault(skillId);

    /// <summary>Casts a skill. Returns false if it can't begin now. In that case no cooldown begins.</summary>
    public bool ActiveSkill(int skillId)
    {
        if (GetChecker(skillId) is { IsReady: false } || Singleton.Of<SkillCaster>().TrySpawn(skillId) is not { } skill)
        {
            return false;
        }

        skillCooldown[skillId] = new SkillChecker(skill.GetCooldownTime(), skill.SkillData.SkillDuration);
        MessengerExtension.Pub(MessageId.skill_active, skillId);
        skill.EnterStatus();
        return true;
    }

    void IPhysicsStep.PhysicsStep()
    {
        if (SkillService.GetAutoSkill())
        {
            UpdateAutoSkill();
        }

        UpdateCoolDown(Clock.StepSeconds);
    }

    protected override void Created()
    {
        MessengerExtension.Sub(this, MessageId.skill_exit, skill => OnSkillExit((int)skill));
        MessengerExtension.Sub(this, MessageId.skill_equipped, slot => OnNewSkillEquipped((EquipSkillMessage)slot));
        MessengerExtension.Sub(
            this, MessageId.effect_cooldown_skill_effect_active, effect => OnCooldownSkillEffectActive((EffectData)effect));
        WorldMessenger.Sub<SkillRefreshColldownNewModeMessage>(RefreshAllSkillCooldown).AddTo(this);
    }

    // Casts at most one skill in each physics step, so that no two begin at once.
    private void UpdateAutoSkill()
    {
        var skills = SkillService.Skills;
        for (var slot = 1; slot <= skills.SlotCount; slot++)
        {
            if (skills.GetIdInSlot(slot) is var skill and not OwnedConstant.NONE && ActiveSkill(skill))
            {
                return;
            }
        }
    }

    private void UpdateCoolDown(float dt)
    {
        foreach (var (skill, checker) in skillCooldown)
        {
            if (!checker.TryAdvance(dt))
            {
                finishedCooldowns.Add(skill);
            }
        }

        foreach (var skill in finishedCooldowns)
        {
            skillCooldown.Remove(skill);
            unequippedCooldowns.Remove(skill);
        }

        finishedCooldowns.Clear();
    }

    private void OnSkillExit(int skillId)
    {
        if (GetChecker(skillId) is { } checker)
        {
            checker.IsCoolingDown = true;
        }
    }

    private void RefreshAllSkillCooldown()
    {
        foreach (var checker in skillCooldown.Values)
        {
            checker.RemainTime = 0;
        }
    }

    private void OnCooldownSkillEffectActive(EffectData effect)
    {
        if (effect.EffectType == EffectType.cooldown_all_skills)
        {
            foreach (var checker in skillCooldown.Values)
            {
                checker.RemainTime = EffectHelper.CalculateEffectValue(checker.RemainTime, effect);
            }
        }
        else if (effect.EffectType == EffectType.cooldown_longest_skill && FindLongestCooldown(effect.EffectTargetId) is { } longest)
        {
            longest.RemainTime = EffectHelper.CalculateEffectValue(longest.RemainTime, effect);
        }
    }

    // A skill that shortens the longest cooldown never shortens its own.
    private SkillChecker? FindLongestCooldown(int exceptSkill)
    {
        SkillChecker? longest = null;
        foreach (var (skill, checker) in skillCooldown)
        {
            if (skill != exceptSkill && !(checker.RemainTime <= longest?.RemainTime))
            {
                longest = checker;
            }
        }

        return longest;
    }

    // A skill that is equipped again continues its cooldown where it was, unless that has run out in the meantime.
    private void OnNewSkillEquipped(EquipSkillMessage message)
    {
        if (GetChecker(message.SkillId) is not { } checker)
        {
            return;
        }

        // Looks for the skill itself, not at the slot of the message, which may hold another skill by now.
        if (!SkillService.Skills.IsEquipped(message.SkillId))
        {
            unequippedCooldowns[message.SkillId] = checker.RemainTime;
        }
        else if (unequippedCooldowns.Remove(message.SkillId, out var remainTime))
        {
            checker.RemainTime = remainTime;
        }
    }
}
