using PlayerData.Message;

namespace Effect;

/// <summary>The lasting bonuses of <see cref="EffectGroup.others"/>, indexed by their type.</summary>
/// <remarks>
/// A lasting bonus, such as that of a relic, takes effect in these steps:
/// 1. The feature has registered an <see cref="EffectSource"/>, which returns its current bonuses.
/// 2. When they change, the feature publishes <see cref="ReloadEffectMessage"/>.
/// 3. This service reads the bonuses of all sources in its group again, and publishes effect_passive_changed. It also
/// does so when the player switches to another save.
/// 4. Everything that keeps a value with bonuses, such as the stats of a fighter, calculates it again: it gets the
/// bonuses of one type from this service, and applies them with <see cref="EffectSums"/>.
/// <para>
/// Bonuses of the other groups only count for the hero's stats. See <see cref="EffectGroup"/> for how these are
/// calculated.
/// </para>
/// </remarks>
public sealed class EffectService
{
    private ILookup<EffectType, EffectData> effects;

    public EffectService()
    {
        effects = GatherEffects();
        WorldMessenger.Sub<ReloadEffectMessage>(ReloadEffects);
        WorldMessenger.Sub<SelectSnapshotFinish>(ReloadEffects, SubscriberPriority.BonusSums);
    }

    public List<EffectData> GetEffectData(EffectType type) => [.. effects[type]];

    public List<EffectData> GetEffectData(EffectTarget target, EffectType type) =>
        [.. effects[type].Where(effect => effect.Receiver == target)];

    public float GetCharacterMoveSpeed(EffectTarget target, float baseSpeed) =>
        ApplyEffectsOneByOne(baseSpeed, target, EffectType.move_speed);

    public float GetCharacterAttackDistance(EffectTarget target, float baseAttackDistance) =>
        ApplyEffectsOneByOne(baseAttackDistance, target, EffectType.attack_range);

    /// <summary>Returns the time limit of a boss fight in seconds, with lasting bonuses.</summary>
    public float GetBossBattleTime(float baseValue) =>
        EffectHelper.CalculateEffectValue(baseValue, GetEffectData(EffectType.boss_battle_time));

    /// <summary>Returns the damage factor of a skill, with lasting bonuses.</summary>
    public float GetAllSkillChangeAttack(float baseValue, int skillId) => EffectHelper.CalculateEffectValue(
        baseValue,
        [
            .. effects[EffectType.all_skill_change_attack],
            .. effects[EffectType.skill_damage_change].Where(effect => effect.EffectTargetId == skillId),
        ]);

    /// <summary>Applies the lasting bonuses to the cooldown of a skill. <c>SkillService</c> limits the result.</summary>
    public float GetAllSkillsCooldownChange(float baseValue) =>
        EffectHelper.CalculateEffectValue(baseValue, GetEffectData(EffectType.all_skills_cooldown_change));

    private static ILookup<EffectType, EffectData> GatherEffects() =>
        EffectSources.GetBonuses(EffectGroup.others).ToLookup(static effect => effect.EffectType);

    // Percentages on these values multiply, as each effect is applied to the result of the one before.
    private float ApplyEffectsOneByOne(float value, EffectTarget target, EffectType type) =>
        GetEffectData(target, type).Aggregate(value, EffectHelper.CalculateEffectValue);

    private void ReloadEffects()
    {
        effects = GatherEffects();
        MessengerExtension.Pub(MessageId.effect_passive_changed);
    }
}
