using Effect;
using Gameplay.Mode.Message;
using Owned;

namespace Skill;

/// <summary>Casts the skills of the bar, when the player asks for one or by itself, and lets them rest afterwards.</summary>
public sealed class SkillManager : Component, IPhysicsStep
{
    private readonly Dictionary<int, SkillChecker> skillCooldown = [];

    // The rest that a skill still needed when it was taken out of its slot.
    private readonly Dictionary<int, float> skillRemoveWhenActive = [];
    private readonly List<int> rested = [];

    private static SkillService SkillService => PlayerService.SkillService;

    /// <summary>How a skill that was cast rests; none if it is ready and has been for a while.</summary>
    public SkillChecker? GetChecker(int skillId) => skillCooldown.GetValueOrDefault(skillId);

    /// <summary>Casts a skill. If it cannot begin now, nothing happens and it need not rest.</summary>
    public bool ActiveSkill(int skillId)
    {
        if (GetChecker(skillId) is { IsReady: false } || Singleton.Of<SkillCaster>().Take(skillId) is not { } skill)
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

        UpdateCoolDown(Clock.Step);
    }

    protected override void Created()
    {
        MessengerExtension.Sub(this, MessageId.skill_exit, skill => OnSkillExit((int)skill));
        MessengerExtension.Sub(this, MessageId.skill_equipped, slot => OnNewSkillEquipped((EquipSkillMessage)slot));
        MessengerExtension.Sub(
            this, MessageId.effect_cooldown_skill_effect_active, effect => OnCooldownSkillEffectActive((EffectData)effect));
        WorldMessenger.Sub<SkillRefreshColldownNewModeMessage>(RefreshAllSkillCooldown).AddTo(this);
    }

    // One at a time, so that each is seen to begin.
    private void UpdateAutoSkill()
    {
        var skills = SkillService.Skills;
        for (var slot = 1; slot <= skills.SlotCount; slot++)
        {
            if (skills.GetInSlot(slot) is var skill and not OwnedConstant.NONE && ActiveSkill(skill))
            {
                return;
            }
        }
    }

    private void UpdateCoolDown(float dt)
    {
        foreach (var (skill, checker) in skillCooldown)
        {
            if (!checker.Count(dt))
            {
                rested.Add(skill);
            }
        }

        foreach (var skill in rested)
        {
            skillCooldown.Remove(skill);
            skillRemoveWhenActive.Remove(skill);
        }

        rested.Clear();
    }

    private void OnSkillExit(int skillId)
    {
        if (GetChecker(skillId) is { } checker)
        {
            checker.CanCount = true;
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
        else if (effect.EffectType == EffectType.cooldown_longest_skill && FindLongest(effect.EffectTargetId) is { } longest)
        {
            longest.RemainTime = EffectHelper.CalculateEffectValue(longest.RemainTime, effect);
        }
    }

    // A skill that shortens the longest rest does not shorten its own.
    private SkillChecker? FindLongest(int exceptSkill)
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

    // The cooldown stands still while a skill is in no slot. Back in one, it goes on from where it stopped.
    private void OnNewSkillEquipped(EquipSkillMessage message)
    {
        if (GetChecker(message.SkillId) is not { } checker)
        {
            return;
        }

        // Another one may stand in its slot already.
        if (!SkillService.Skills.IsEquipped(message.SkillId))
        {
            skillRemoveWhenActive[message.SkillId] = checker.RemainTime;
        }
        else if (skillRemoveWhenActive.Remove(message.SkillId, out var remainTime))
        {
            checker.RemainTime = remainTime;
        }
    }
}
