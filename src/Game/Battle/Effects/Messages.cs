using Pet;

namespace Effect;

/// <summary>
/// Published by a feature when its lasting bonuses have changed, after it has recalculated them.
/// <see cref="EffectService"/> then reads all bonuses again.
/// </summary>
public readonly record struct ReloadEffectMessage;

/// <summary>Published by a timed effect on the campaign's gold when it begins or ends.</summary>
public readonly record struct EffectCampaignGoldEarnMessage(bool IsActive, EffectData EffectData);

/// <summary>
/// The data of the message <c>effect_hero_dodge_active</c>: published when a timed bonus on dodging begins or ends.
/// </summary>
public readonly record struct EffectHeroDodgeMessage(bool IsActive, EffectData EffectData);

/// <summary>
/// The data of the message <c>effect_pet_stat_change_active</c>: published when a timed bonus on pets begins or ends.
/// </summary>
public readonly record struct EffectPetStatChangeMessage(bool IsActive, EffectData EffectData);

/// <summary>
/// The data of the message <c>effect_pet_type_attack_speed_active</c>: published when a timed bonus on the attack speed
/// of a family of pets begins or ends.
/// </summary>
public readonly record struct EffectPetTypeAttackSpeedChangeMessage(bool IsActive, PetType PetType, EffectData EffectData);

/// <summary>
/// The data of the message <c>effect_pet_type_stat_change_active</c>: published when a timed bonus on the attack of a
/// family of pets begins or ends.
/// </summary>
public readonly record struct EffectPetTypeStatChangeMessage(bool IsActive, PetType PetType, EffectData EffectData);
