namespace Ads;

/// <summary>The places in the game that offer an ad. A value's name is the id of its placement.</summary>
public enum AdPlacementType
{
    @default = 0,
    moving_ad = 1,
    idle_reward = 2,
    booster = 3,
    angry_giant_event_enter_battle = 4,
    gacha_item = 5,
    gacha_skill = 6,
    gacha_pet = 7,
    daily_quest = 8,
    research_reduce_time = 9,
    roulette = 10,
    shop_daily_free = 11,
    ring_dungeon_refresh_card = 12,
    dungeon_get_key = 13,
    x2_speed = 14,
    exp_shard = 15,
    tower_torch = 16,
    mail_ad = 17,
    land = 18,
    zodiac_ad_ticket = 19,
    angry_giant_refresh_shop = 20,
    first_ad_bonus = 21,
}
