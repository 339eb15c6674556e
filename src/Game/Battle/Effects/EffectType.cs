/*
 * Selects what an effect acts on; EffectTexts also uses the member names as text keys.
 */
namespace Effect;

/// <summary>The value that an effect changes.</summary>
public enum EffectType
{
    /// <summary>
    /// This type and the next two read EffectTargetId as a StatType.
    /// </summary>
    stat_change = 0,
    base_stat_change = 1,
    pet_stat_change = 2,
    cooldown_all_skills = 3,
    regen_health = 4,
    move_speed = 5,
    attack_range = 6,
    campaign_gold_earn = 7,
    hero_dodge = 8,
    boss_battle_time = 9,
    hero_exp_acquisition = 10,
    all_skill_change_attack = 11,
    boss_damaged_change = 12,
    mini_game_key_replenish = 13,
    mini_game_key_limit = 14,
    ore_obtain_amount = 15,
    research_speed = 16,
    ring_rarity_up = 17,
    all_skills_cooldown_change = 18,
    skill_damage_change = 19,
    cooldown_longest_skill = 20,
    use_skill = 21,
    /// <summary>
    /// EffectTargetId holds the PetType here, as for pet_type_attack_change.
    /// </summary>
    pet_type_attack_speed_change = 22,
    use_skill_type = 23,
    pet_type_attack_change = 24,
}
