/*
 * Holds the texts by which analytics tells events apart; the trackers pass them to FirebaseEvent
 * or, for the intro, to FirebaseTracker. Each event's parameters are put together in its tracker
 * with names from FirebaseParam, so an event's name and its parameters have to be kept in step by
 * hand.
 */
namespace Tracking;

/// <summary>The names of the reported events. Existing reports rely on them.</summary>
public static class FirebaseEventName
{
    public const string TUTORIAL = "tutorial";
    public const string BUTTON_CLICK = "button_click";
    public const string BATTLE_END = "battle_end";
    public const string BATTLE_STATS = "battle_stats";
    public const string RING_DUNGEON = "ring_dungeon";
    public const string TOWER = "tower";
    /// <summary>
    /// Shared by heroes and boosters; the power_type parameter, HERO or BOOSTER, separates them.
    /// </summary>
    public const string UPGRADE_POWER = "upgrade_power";
    public const string TRAIT = "trait";
    public const string PURCHASE_CLICK = "purchase_click";
    public const string EARN_RESOURCE = "earn_resource";
    public const string BUY_RESOURCE = "buy_resource";
    public const string SPEND_RESOURCE = "spend_resource";
    public const string AD_CLICK = "ad_click";
    public const string AD_IMPRESSION = "ad_impression";
    public const string AD_REWARD = "ad_reward";
    public const string CLICK_BOOSTER_1 = "click_booster_1";
    public const string CLICK_BOOSTER_2 = "click_booster_2";
    public const string LAND_CHANGE = "land_change";
    public const string LAND_WORLD = "land_world";
    public const string ZODIAC_CHANGE = "zodiac_change";
    public const string PRODUCT_SHOW = "product_show";
    public const string QUEST = "quest";
    /// <summary>
    /// Has the form that FirebaseTracker.LogLoadingScreen expects, which takes the whole event name
    /// from its caller and adds no parameters.
    /// </summary>
    public const string LOADING_SCREEN_EQUIPPING_EQUIPMENT = "loading_screen_equipping_equipment";
    public const string LOADING_SCREEN_GOING_TO_BATTLE = "loading_screen_going_to_battle";
    public const string INTRO = "intro";
    public const string CLICK_QUEST_1 = "click_quest_1";
}
