namespace Messengers;

/// <summary>
/// The messages of <see cref="MessengerExtension"/>, each id a channel of its own. If an id comes with an object, its
/// comment begins with the type of that object.
/// </summary>
public enum MessageId
{
    /// <summary>The cheats for developers were switched on or off.</summary>
    cheat_status_change = 0,

    /// <summary>bool: whether the hero walks.</summary>
    player_move = 1,

    /// <summary>The hero has died, and begins to fall.</summary>
    hero_die = 2,

    /// <summary>int, the hero's id: a unique skill begins. Published only by hero 102.</summary>
    hero_skill_enter = 3,

    /// <summary>int, the hero's id: its unique skill is over.</summary>
    hero_skill_exit = 4,

    /// <summary>
    /// int, the id of the hero that has gained experience or ascended. Published after the price was paid.
    /// </summary>
    hero_enhance_level_success = 5,

    /// <summary>int, the id of the hero whose unique skill must end, or -1 for every hero.</summary>
    hero_skill_force_end = 6,

    /// <summary>
    /// <see cref="Gameplay.Mode.Message.BossInstanceIdMessage"/>: the screen shows the health of an enemy that comes, or a
    /// floor of the ring dungeon without enemies begins. Not published by the campaign.
    /// </summary>
    boss_instance_id = 7,

    /// <summary>The gold dungeon is won.</summary>
    dungeon_gold_win = 8,

    /// <summary>int: how many waves of the gem dungeon the player has won in this run.</summary>
    dungeon_gem_wave_change = 9,

    /// <summary>The gem dungeon is won.</summary>
    dungeon_gem_win = 10,

    /// <summary>int: how many waves of the relic dungeon the player has won in this run.</summary>
    dungeon_relic_wave_change = 11,

    /// <summary>The relic dungeon is won.</summary>
    dungeon_relic_win = 12,

    /// <summary>
    /// <see cref="Gameplay.Mode.Message.DungeonTraitBossLevelChangeMessage"/>: the boss of the trait dungeon has reached a
    /// level.
    /// </summary>
    dungeon_trait_level_change = 13,

    /// <summary>The boss of the trait dungeon has reached its last level.</summary>
    dungeon_trait_win = 14,

    /// <summary>A floor of the ring dungeon begins.</summary>
    dungeon_ring_start_wave = 15,

    /// <summary>A floor of the ring dungeon is won.</summary>
    dungeon_ring_win = 16,

    /// <summary>int, the id of a pet that is new to the player. Not published for one that was made by fusing.</summary>
    pet_new_owned = 17,

    /// <summary>int, the number of the slot that a pet has taken.</summary>
    pet_equipped = 18,

    /// <summary>int, the number of a pet slot that has become empty.</summary>
    pet_un_equipped = 19,

    /// <summary>One pet has gained a level, or all were enhanced and fused as far as possible.</summary>
    pet_enhanced = 20,

    /// <summary>Copies of one pet were fused into the next better pet.</summary>
    pet_fused = 21,

    /// <summary>Not in use.</summary>
    pet_equipped_slot_select = 22,

    /// <summary>int, the id of the pet for which the player is to choose a slot.</summary>
    pet_selecting = 23,

    /// <summary>Not in use.</summary>
    pet_selecting_cancel = 24,

    /// <summary>Not in use.</summary>
    pet_selecting_chosen = 25,

    /// <summary>The hero's stats, on which those of pets depend, or lasting bonuses have changed.</summary>
    pet_stat_change = 26,

    /// <summary>A skill is new to the player. Not published for one that was made by fusing.</summary>
    skill_new_owned = 27,

    /// <summary><see cref="Skill.EquipSkillMessage"/>: a slot of the skill bar has changed.</summary>
    skill_equipped = 28,

    /// <summary>int, the id of the skill whose effect in battle is over.</summary>
    skill_exit = 29,

    /// <summary>int, the id of the skill for which the player is to choose a slot.</summary>
    skill_selecting = 30,

    /// <summary>Not in use.</summary>
    skill_selecting_cancel = 31,

    /// <summary>Not in use.</summary>
    skill_selecting_chosen = 32,

    /// <summary>One skill has gained a level, or all were enhanced and fused as far as possible.</summary>
    skill_enhanced = 33,

    /// <summary>int, the skill's id: a cast from the skill bar begins. Its cooldown runs after the cast.</summary>
    skill_active = 34,

    /// <summary>Copies of one skill were fused into the next better skill.</summary>
    skill_fused = 35,

    /// <summary>Not in use.</summary>
    skill_equipped_slot_select = 36,

    /// <summary>
    /// The lasting bonuses have changed. The hero's stats are updated before all other subscribers are called.
    /// </summary>
    effect_passive_changed = 37,

    /// <summary><see cref="Effect.EffectData"/>: shortens the current cooldowns of skills.</summary>
    effect_cooldown_skill_effect_active = 38,

    /// <summary><see cref="Effect.EffectHeroDodgeMessage"/>: a timed bonus on dodging begins or ends.</summary>
    effect_hero_dodge_active = 39,

    /// <summary><see cref="Effect.EffectPetStatChangeMessage"/>: a timed bonus on pets begins or ends.</summary>
    effect_pet_stat_change_active = 40,

    /// <summary>
    /// <see cref="Effect.EffectPetTypeAttackSpeedChangeMessage"/>: a timed bonus on the attack speed of one type of pets
    /// begins or ends.
    /// </summary>
    effect_pet_type_attack_speed_active = 41,

    /// <summary>
    /// <see cref="Effect.EffectPetTypeStatChangeMessage"/>: a timed bonus on the attack of one type of pets begins or ends.
    /// </summary>
    effect_pet_type_stat_change_active = 42,

    /// <summary>Not in use.</summary>
    event_angry_giant_battle_run_out_of_time = 43,

    /// <summary>The angry giant is beaten.</summary>
    event_angry_giant_win = 44,

    /// <summary>The player has entered the gift code that hides the interface, for filming.</summary>
    turn_off_hub_ui = 45,
}
