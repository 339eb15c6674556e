namespace Localize;

/// <summary>The texts of the settings, the player's profile, the sleep mode, updates and the story.</summary>
public static partial class LocalizeConstant
{
    public const string SETTING_MUSIC = "setting_music";
    public const string SETTING_SOUNDS = "setting_sounds";
    public const string SETTING_SHAKE = "setting_shake";
    public const string SETTING_SLEEP = "setting_sleep";
    public const string SLEEP_NOW = "sleep_now";
    public const string SLIDE_TO_WAKE = "slide_to_wake";
    public const string SLEEP_BOSS_WAITS = "sleep_boss_waits";
    public const string GIFT_CODE = "gift_code";
    public const string GIFT_CODE_DES = "gift_code_des";
    public const string SUPPORT = "support";
    public const string PRIVACY = "privacy";
    public const string PLAYER_ID = "player_id";
    public const string MY_JOURNEY = "my_journey";
    public const string POWER = "power";
    public const string POWER_DES = "power_des";
    public const string TOWER_FLOOR = "tower_floor";
    public const string NO_ADS = "no_ads";
    public const string NEW_NAME = "new_name";
    public const string RENAME = "rename";
    public const string NAME_LENGTH = "name_length";
    public const string NEW_VERSION = "new_version";
    public const string UPDATE_TO_PLAY = "update_to_play";
    public const string VERSION_INSTALLED = "version_installed";
    public const string VERSION_NEEDED = "version_needed";
    public const string UPDATE = "update";

    /// <summary>A sentence of the story, by its page and its picture.</summary>
    public const string STORY = "story_{0}_{1}";
}
