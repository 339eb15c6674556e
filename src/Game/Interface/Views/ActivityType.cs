namespace UI;

/// <summary>The keys under which activities are registered.</summary>
public enum ActivityType
{
    activity_start_game = 0,
    activity_story = 1,
    activity_toast_notification = 2,
    activity_gold_drop = 3,
    activity_data_conflict_select = 4,
    activity_campaign_win = 7,
    activity_hub_main_menu = 10,
    activity_sleep_mode = 12,
    activity_campaign_lose = 14,
    activity_toast_short_reward = 15,
    activity_campaign_defeated = 16,
    activity_tutorial_dialog = 17,
    activity_force_update = 18,
    activity_seven_day_login = 19,
    activity_movable_ads = 20,
    activity_toast_power = 21,
    activity_rate_us = 22,
    activity_first_purchase = 23,
    activity_preview_item = 25,
    activity_loading = 31,
    activity_preview_hero = 32,
    activity_touch_effect = 34,
    activity_event_halloween_login = 35,
    activity_idle_rewards = 42,
    activity_idle_rewards_extra = 43,
    activity_membership_daily_bonus = 44,
    activity_event_login = 45,
    activity_surprise_gift_suggest = 50,
    activity_mini_game_short_reward = 51,
    activity_event_pack_suggest = 52,
    activity_first_ad_bonus = 53,
    activity_christmas_pack_suggest = 54,
    activity_splash_art = 55,

    // Views of external services, such as the store. See SystemView.
    ad_card = 101,
    store_confirm = 102,
    account_chooser = 103,

    // Shown for as long as saving fails.
    activity_saving_fails = 104,
    store_review = 105,
}
