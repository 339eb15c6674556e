/*
 * Maps rewards to the features that use them, and features to the keys of their views, through
 * fixed tables that know nothing of the player's progress. The overload for rewards passes money
 * on to the one for currencies by casting the id to MoneyType; for other reward types the id does
 * not affect the result. A feature found this way can go to Find once null is ruled out: the id of
 * dungeon_gold_key gives gold_dungeon, and that gives sheet_dungeon_gold. Unlisted rewards and
 * currencies also end in null, so a new one that depends on a feature needs its own case.
 */
namespace UnlockFeature;

/// <summary>The view in which the player finds each feature, and the feature that uses each reward.</summary>
public static class FeatureViews
{
    /// <summary>
    /// The values are typed as Enum because the keys come from four enums: SheetType, ModalType,
    /// ActivityType and ScreenType. Callers must check the runtime type to know what kind of view
    /// they got, and the number alone is not enough to identify it. Slots do not fall back to their
    /// parent feature, so skill_slot1 needs its own entry although it shares sheet_skill with
    /// skill. Because of such sharing, a view cannot be traced back to a single feature. A feature
    /// without an entry, such as expedition, makes Find return null. Repeating a key here would not
    /// throw; the later entry would silently replace the earlier one.
    /// </summary>
    private static readonly Dictionary<FeatureType, Enum> Views = new()
    {
        [FeatureType.shop] = SheetType.sheet_summon,
        [FeatureType.item] = SheetType.sheet_equipment,
        [FeatureType.ring] = SheetType.sheet_ring,
        [FeatureType.skill] = SheetType.sheet_skill,
        [FeatureType.auto_skill] = SheetType.sheet_skill,
        [FeatureType.skill_slot1] = SheetType.sheet_skill,
        [FeatureType.skill_slot2] = SheetType.sheet_skill,
        [FeatureType.skill_slot3] = SheetType.sheet_skill,
        [FeatureType.skill_slot4] = SheetType.sheet_skill,
        [FeatureType.skill_slot5] = SheetType.sheet_skill,
        [FeatureType.skill_slot6] = SheetType.sheet_skill,
        [FeatureType.pet] = SheetType.sheet_pet,
        [FeatureType.pet_slot1] = SheetType.sheet_pet,
        [FeatureType.pet_slot2] = SheetType.sheet_pet,
        [FeatureType.pet_slot3] = SheetType.sheet_pet,
        [FeatureType.pet_slot4] = SheetType.sheet_pet,
        [FeatureType.pet_slot5] = SheetType.sheet_pet,
        [FeatureType.mastery] = SheetType.sheet_mastery,
        [FeatureType.relic] = SheetType.sheet_relic,
        [FeatureType.trait] = SheetType.sheet_trait,
        [FeatureType.change_hero] = SheetType.sheet_character,
        [FeatureType.battle_pass] = ModalType.modal_battle_pass,
        [FeatureType.booster] = ModalType.modal_booster,
        [FeatureType.idle_reward] = ModalType.modal_idle_rewards,
        [FeatureType.dungeon] = SheetType.sheet_dungeon,
        [FeatureType.gem_dungeon] = SheetType.sheet_dungeon_gem,
        [FeatureType.gold_dungeon] = SheetType.sheet_dungeon_gold,
        [FeatureType.relic_dungeon] = SheetType.sheet_dungeon_relic,
        [FeatureType.trait_dungeon] = SheetType.sheet_dungeon_trait,
        [FeatureType.ring_dungeon] = SheetType.sheet_dungeon_ring,
        [FeatureType.daily_quest] = ModalType.modal_daily_quest,
        [FeatureType.events] = ModalType.modal_events,
        [FeatureType.event_angry_giant] = ModalType.modal_event_angry_giant,
        [FeatureType.event_letter] = ModalType.modal_event_letter,
        [FeatureType.event_login] = ActivityType.activity_event_login,
        [FeatureType.event_new_year] = ModalType.modal_event_new_year,
        [FeatureType.event_summon] = ModalType.modal_event_summon,
        [FeatureType.event_7days_login] = ActivityType.activity_seven_day_login,
        [FeatureType.item_linking] = ModalType.modal_linking,
        [FeatureType.x2_speed] = ActivityType.activity_movable_ads,
        [FeatureType.diary] = ModalType.modal_diary,
        [FeatureType.roulette] = ModalType.modal_roulette,
        [FeatureType.membership] = ModalType.modal_membership,
        [FeatureType.first_purchase] = ActivityType.activity_first_purchase,
        [FeatureType.mini_game] = ModalType.modal_mini_game,
        [FeatureType.research] = ModalType.modal_alchemy,
        [FeatureType.mine] = ModalType.modal_mine,
        [FeatureType.world_land] = ScreenType.screen_world_land,
        [FeatureType.zodiac] = ModalType.modal_zodiac_main,
        [FeatureType.artifact] = ModalType.modal_artifact_main,
    };

    /// <summary>Returns the feature that uses a currency, or null if it can be used from the start.</summary>
    public static FeatureType? FindFeatureFor(MoneyType money) => money switch
    {
        MoneyType.ore => FeatureType.research,
        MoneyType.mini_game_torch or MoneyType.mini_game_light_sphere or MoneyType.mini_game_magic_wand => FeatureType.mini_game,
        MoneyType.crystal => FeatureType.mine,
        MoneyType.exp_shard or MoneyType.elder_stone => FeatureType.change_hero,
        MoneyType.relic => FeatureType.relic,
        MoneyType.ring_dust => FeatureType.ring,
        MoneyType.soul => FeatureType.world_land,
        MoneyType.trait_key => FeatureType.trait,
        MoneyType.zodiac_ticket or MoneyType.zodiac_exp => FeatureType.zodiac,
        MoneyType.candy or MoneyType.trophy or MoneyType.event_angry_giant_key => FeatureType.event_angry_giant,
        MoneyType.dungeon_gold_key => FeatureType.gold_dungeon,
        MoneyType.dungeon_gem_key => FeatureType.gem_dungeon,
        MoneyType.dungeon_relic_key => FeatureType.relic_dungeon,
        MoneyType.dungeon_trait_key => FeatureType.trait_dungeon,
        MoneyType.dungeon_ring_key => FeatureType.ring_dungeon,
        _ => null,
    };

    /// <summary>Returns the feature that uses a reward, or null if it can be used from the start.</summary>
    public static FeatureType? FindFeatureFor(ResourceType type, int id) => type switch
    {
        ResourceType.money => FindFeatureFor((MoneyType)id),
        ResourceType.gear_weapon or ResourceType.gear_armor or ResourceType.gacha_chest => FeatureType.item,
        ResourceType.skill => FeatureType.skill,
        ResourceType.pet => FeatureType.pet,
        ResourceType.ring => FeatureType.ring,
        ResourceType.hero => FeatureType.change_hero,
        ResourceType.auto_booster => FeatureType.booster,
        ResourceType.all_dungeon_key => FeatureType.dungeon,
        ResourceType.random_trait => FeatureType.trait,
        ResourceType.event_letter_letter or ResourceType.event_letter_ticket => FeatureType.event_letter,
        _ => null,
    };

    /// <summary>Returns the key of the view of a feature, or null.</summary>
    public static Enum? Find(FeatureType featureType) => Views.GetValueOrDefault(featureType);
}
