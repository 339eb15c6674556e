using PlayerData.Message;

namespace Effect;

/// <summary>The lasting bonuses of <see cref="EffectGroup.others"/>, indexed by their type.</summary>
public sealed class EffectService
{
    private ILookup<EffectType, EffectData> effects;

    public EffectService()
    {
        effects = Gather();
        WorldMessenger.Sub<ReloadEffectMessage>(ReloadEffects);
        WorldMessenger.Sub<SelectSnapshotFinish>(ReloadEffects, SubscriberPriority.Bonuses);
    }

    public List<EffectData> GetEffectData(EffectType type) => [.. effects[type]];

    public List<EffectData> GetEffectData(EffectTarget target, EffectType type) =>
        [.. effects[type].Where(effect => effect.Receiver == target)];

    public float GetCharacterMoveSpeed(EffectTarget target, float baseSpeed) =>
        OneByOne(baseSpeed, target, EffectType.move_speed);

    public float GetCharacterAttackDistance(EffectTarget target, float baseAttackDistance) =>
        OneByOne(baseAttackDistance, target, EffectType.attack_range);

    /// <summary>Returns the seconds that the player has for a boss.</summary>
    public float GetBossBattleTime(float baseValue) =>
        EffectHelper.CalculateEffectValue(baseValue, GetEffectData(EffectType.boss_battle_time));

    /// <summary>Returns the damage factor of a skill.</summary>
    public float GetAllSkillChangeAttack(float baseValue, int skillId) => EffectHelper.CalculateEffectValue(
        baseValue,
        [
            .. effects[EffectType.all_skill_change_attack],
            .. effects[EffectType.skill_damage_change].Where(effect => effect.EffectTargetId == skillId),
        ]);

    /// <summary>Returns the cooldown of a skill.</summary>
    public float GetAllSkillsCooldownChange(float baseValue) =>
        EffectHelper.CalculateEffectValue(baseValue, GetEffectData(EffectType.all_skills_cooldown_change));

    private static ILookup<EffectType, EffectData> Gather() =>
        EffectSources.Gather(EffectGroup.others).ToLookup(static effect => effect.EffectType);

    private float OneByOne(float value, EffectTarget target, EffectType type) =>
        GetEffectData(target, type).Aggregate(value, EffectHelper.CalculateEffectValue);

    private void ReloadEffects()
    {
        effects = Gather();
        MessengerExtension.Pub(MessageId.effect_passive_changed);
    }
}
