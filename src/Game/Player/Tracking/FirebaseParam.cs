/*
 * Holds the keys under which trackers attach values to events. Several constants share one text,
 * because a key only has to be unique within its event: RING_LEVEL, POWER_LEVEL and LEVEL are all
 * level. Before using two constants in the same event, compare their texts, or both values go out
 * under one key.
 */
namespace Tracking;

/// <summary>The names of the parameters of events. Existing reports rely on them.</summary>
public static class FirebaseParam
{
    public const string TUTORIAL_TYPE = "tutorial_type";
    public const string STEP_ID = "step_id";
    public const string STEP_NAME = "step_name";
    public const string BUTTON_CATEGORY = "category";
    public const string BUTTON_NAME = "name";
    public const string BATTLE_TYPE = "battle_type";
    public const string STAGE_ID = "stage_id";
    public const string BATTLE_WIN = "win";
    public const string PLAY_TIME = "play_time";
    public const string HERO_USED = "hero_used";
    public const string MAX_WAVE = "max_wave";
    public const string BATTLE_INFO = "battle_info";
    /// <summary>
    /// The ring dungeon also sends keys that are not listed here: FirebaseRingDungeonTracker builds
    /// them from the wave, such as ring_3.
    /// </summary>
    public const string RING_LEVEL = "level";
    public const string RING_MAX_WAVE = "max_wave";
    public const string TOWER_ROOM_TYPE = "room_type";
    public const string TOWER_FLOOR = "floor";
    /// <summary>
    /// FirebaseTraitTracker lists these five in order and fills them by position, so a sixth trait
    /// needs both a constant here and an entry there.
    /// </summary>
    public const string TRAIT_1 = "trait_1";
    public const string TRAIT_2 = "trait_2";
    public const string TRAIT_3 = "trait_3";
    public const string TRAIT_4 = "trait_4";
    public const string TRAIT_5 = "trait_5";
    public const string PRODUCT_ID = "product_id";
    public const string POSITION = "position";
    public const string TIME_LEFT = "time_left";
    public const string ITEM_CATEGORY = "item_category";
    public const string ITEM_ID = "item_id";
    public const string SOURCE = "source";
    public const string SOURCE_ID = "source_id";
    public const string VALUE = "value";
    public const string REMAINING_VALUE = "remaining_value";
    public const string POWER_TYPE = "power_type";
    public const string POWER_ID = "power_id";
    public const string POWER_LEVEL = "level";
    /// <summary>
    /// Same text as SOURCE, just as AD_REVENUE below has the text of VALUE, so the event's name is
    /// needed to know what a source or value means.
    /// </summary>
    public const string AD_PLACEMENT_ID = "source";
    public const string AD_REVENUE = "value";
    public const string AD_PLATFORM = "ad_platform";
    public const string AD_SOURCE = "ad_source";
    public const string AD_UNIT_NAME = "ad_unit_name";
    public const string AD_FORMAT = "ad_format";
    public const string AD_CURRENCY = "currency";
    public const string ACTION_TYPE = "action_type";
    public const string LAND_ID = "land_id";
    public const string HERO_ID = "hero_id";
    public const string LEVEL = "level";
    public const string STAR_ID = "star_id";
    public const string QUEST_ID = "quest_id";
    public const string QUEST_TYPE = "quest_type";
    public const string QUEST_CONTENT = "quest_content";
    public const string INTRO_SCENE = "intro_scene";
    public const string INTRO_PAGE = "intro_page";
}
