using Character;
using Pet;

namespace Effect;

/// <summary>
/// An effect that a fighter has for a limited time, or until it is removed. When the effect ends, all of its changes
/// are undone, except for healing and shortened cooldowns.
/// </summary>
public sealed class TimedEffect(IEffectOwner owner)
{
    private float timeSinceInterval;
    private int timesApplied;

    public EffectData EffectData { get; private set; }

    /// <summary>The seconds until the effect ends. Meaningless for an effect without an end.</summary>
    public float Duration { get; private set; }

    /// <summary>Whether the effect has ended, or has not begun.</summary>
    public bool StatusExited { get; private set; } = true;

    // These effects are applied again at each interval, and add up until the effect ends. All others are applied once.
    private bool RepeatsAtInterval => EffectData.EffectType is
        EffectType.cooldown_all_skills or EffectType.cooldown_longest_skill or EffectType.regen_health or
        EffectType.move_speed or EffectType.attack_range or EffectType.campaign_gold_earn or EffectType.hero_dodge;

    /// <summary>Begins the effect. One that is still running ends first, and begins again with new values.</summary>
    public void EnterStatus(EffectData effect)
    {
        ExitStatus();
        BeginStatus(effect);
        ApplyOnce();
    }

    /// <summary>
    /// Sets new values for healing at intervals without restarting the interval. If it isn't running, it begins, and
    /// heals for the first time after one interval.
    /// </summary>
    public void SetHealing(EffectData healing)
    {
        if (StatusExited)
        {
            BeginStatus(healing);
        }

        EffectData = healing;
    }

    /// <summary>Advances the time of the effect.</summary>
    public void OnUpdate(float dt)
    {
        if (StatusExited)
        {
            return;
        }

        Duration -= dt;
        if (EffectData.EffectInterval > 0 && RepeatsAtInterval)
        {
            if (timeSinceInterval >= EffectData.EffectInterval)
            {
                timeSinceInterval = 0;
                ApplyOnce();
            }
            else
            {
                timeSinceInterval += dt;
            }
        }

        if (Duration <= 0 && !EffectData.IsEndless)
        {
            ExitStatus();
        }
    }

    public void ExitStatus()
    {
        StatusExited = true;
        while (timesApplied > 0)
        {
            timesApplied--;
            NotifyReceivers(isActive: false);
        }
    }

    private void BeginStatus(EffectData effect)
    {
        EffectData = effect;
        Duration = effect.EffectDuration;
        timeSinceInterval = 0;
        StatusExited = false;
    }

    private void ApplyOnce()
    {
        timesApplied++;
        NotifyReceivers(isActive: true);
    }

    private void NotifyReceivers(bool isActive)
    {
        var effect = EffectData;
        switch (effect.EffectType)
        {
            case EffectType.stat_change or EffectType.base_stat_change when effect.EffectTargetId != (int)StatType.none:
                owner.OnStatEffect(effect, isActive);
                break;
            case EffectType.move_speed:
                owner.OnMoveSpeedEffect(effect, isActive);
                break;
            case EffectType.attack_range:
                owner.OnAttackRangeEffect(effect, isActive);
                break;
            case EffectType.regen_health when isActive:
                owner.RegenHealthByPercent(effect.EffectValue);
                break;
            case EffectType.cooldown_all_skills or EffectType.cooldown_longest_skill when isActive:
                MessengerExtension.Pub(MessageId.effect_cooldown_skill_effect_active, effect);
                break;
            case EffectType.campaign_gold_earn:
                WorldMessenger.Pub(new EffectCampaignGoldEarnMessage(isActive, effect));
                break;
            case EffectType.hero_dodge:
                MessengerExtension.Pub(
                    MessageId.effect_hero_dodge_active, new EffectHeroDodgeMessage(isActive, effect));
                break;
            case EffectType.pet_stat_change when effect.EffectTargetId != (int)StatType.none:
                MessengerExtension.Pub(
                    MessageId.effect_pet_stat_change_active, new EffectPetStatChangeMessage(isActive, effect));
                break;
            case EffectType.pet_type_attack_speed_change:
                MessengerExtension.Pub(
                    MessageId.effect_pet_type_attack_speed_active,
                    new EffectPetTypeAttackSpeedChangeMessage(
                        isActive, (PetType)effect.EffectTargetId, ToPetStatChange(StatType.attack_speed)));
                break;
            case EffectType.pet_type_attack_change:
                MessengerExtension.Pub(
                    MessageId.effect_pet_type_stat_change_active,
                    new EffectPetTypeStatChangeMessage(
                        isActive, (PetType)effect.EffectTargetId, ToPetStatChange(StatType.attack)));
                break;
        }
    }

    private EffectData ToPetStatChange(StatType stat) =>
        EffectData with { EffectType = EffectType.pet_stat_change, EffectTargetId = (int)stat };
}
