using Pet;

namespace Effect;

/// <summary>
/// A source of lasting bonuses has changed. Published by its feature once its own sums are right and saved; the effect
/// service then sums everything anew.
/// </summary>
public readonly record struct ReloadEffectMessage;

/// <summary>A timed bonus on the campaign's gold begins or ends. Published by the effect.</summary>
public readonly record struct EffectCampaignGoldEarnMessage(bool IsActive, EffectData EffectData);

/// <summary>Comes with <c>effect_hero_dodge_active</c>: a timed bonus on dodging begins or ends.</summary>
public readonly record struct EffectHeroDodgeMessage(bool IsActive, EffectData EffectData);

/// <summary>
/// Comes with <c>effect_pet_stat_change_active</c>: a timed bonus on the stats of pets begins or ends.
/// </summary>
public readonly record struct EffectPetStatChangeMessage(bool IsActive, EffectData EffectData);

/// <summary>
/// Comes with <c>effect_pet_type_attack_speed_active</c>: pets of one family attack faster from now on, or no longer.
/// </summary>
public readonly record struct EffectPetTypeAttackSpeedChangeMessage(bool IsActive, PetType PetType, EffectData EffectData);

/// <summary>
/// Comes with <c>effect_pet_type_stat_change_active</c>: pets of one family hit harder from now on, or no longer.
/// </summary>
public readonly record struct EffectPetTypeStatChangeMessage(bool IsActive, PetType PetType, EffectData EffectData);
