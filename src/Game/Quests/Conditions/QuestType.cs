namespace QuestBase;

/// <summary>What has to be done for a quest.</summary>
public enum QuestType
{
    enhance = 0,
    try_any_mode = 1,
    clear_mode = 2,
    clear_any_mode = 3,
    defeat_enemy = 4,
    summon = 5,
    summon_event = 6,
    watch_ad = 7,
    complete = 8,
    daily_login = 9,
    weekly_login = 10,
    earn_currency = 11,
    use_currency = 12,
    obtain_idle_reward = 13,
    receive_booster = 14,
    dismantle_item = 15,
    world_land_level_reach = 16,
}
