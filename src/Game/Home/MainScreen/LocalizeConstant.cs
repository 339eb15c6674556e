namespace Localize;

/// <summary>The texts of the main screen, and of the help about heroes.</summary>
public static partial class LocalizeConstant
{
    public const string MENU_HERO = "menu_hero";
    public const string MENU_GEAR = "menu_gear";
    public const string MENU_TRAINING = "menu_training";
    public const string MENU_SETTINGS = "menu_settings";
    public const string MENU_MAIL = "menu_mail";
    public const string MENU_IDLE_REWARD = "menu_idle_reward";
    public const string MENU_BATTLE_PASS = "menu_battle_pass";
    public const string MENU_MEMBERSHIP = "menu_membership";
    public const string MENU_FIRST_AD_BONUS = "menu_first_ad_bonus";
    public const string MENU_DAILY_QUEST = "menu_daily_quest";
    public const string EXPEDITION_DES_X = "expedition_des_{0}";
    public const string HINT_COMMUNITY = "hint_community";
    public const string HINT_FIGHT_BOSS = "hint_fight_boss";
    public const string HERO_HELP = "hero_help";
    public const string HERO_HELP_LEVEL = "hero_help_level";
    public const string HERO_HELP_LEVEL_DES = "hero_help_level_des";
    public const string HERO_HELP_GIFT = "hero_help_gift";
    public const string HERO_HELP_GIFT_DES = "hero_help_gift_des";
    public const string HERO_HELP_ASCEND = "hero_help_ascend";
    public const string HERO_HELP_ASCEND_DES = "hero_help_ascend_des";
    public const string HERO_HELP_SKILL = "hero_help_skill";
    public const string HERO_HELP_SKILL_DES = "hero_help_skill_des";
}
