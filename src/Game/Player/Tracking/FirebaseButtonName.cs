/*
 * Holds the texts that go out as the name parameter of button_click events, next to a category
 * from FirebaseButtonCategory. A text alone does not identify a button: tower is sent under both
 * main_menu and tower. Reports receive the text and not the constant's name, so a changed text
 * shows up there as a different button.
 */
namespace Tracking;

/// <summary>The names of the buttons that are reported.</summary>
public static class FirebaseButtonName
{
    public const string HERO = "hero";
    public const string SKILL_GALERY = "skill_galery";
    public const string PETS = "pets";
    public const string DUNGEON = "dungeon";
    public const string TOWER = "tower";
    public const string SHOP = "shop";
    public const string BOOSTER = "booster";
    public const string IDLE_REWARD = "idle_reward";
    public const string ROULETTE = "roulette";
    public const string BATTLE_PASS = "battle_pass";
    public const string DAILY_QUEST = "daily_quest";
    public const string SETTING = "setting";
    public const string UNLOCK = "unlock";
    public const string DIARY = "diary";
    public const string EVENTS = "events";
    public const string MEMBERSHIP = "membership";
    public const string FIRST_PURCHASE = "first_purchase";
    public const string MAIL = "mail";
    public const string EQUIPMENT = "equipment";
    public const string ITEM_LINKING = "item_linking";
    public const string HERO_INFOR = "hero_infor";
    public const string CHARACTER = "character";
    public const string MASTERY = "mastery";
    public const string RELIC = "relic";
    public const string TRAIT = "trait";
    public const string GACHA = "gacha";
    public const string BUNDLE_SHOP = "bundle_shop";
    public const string LIMITED_SHOP = "limited_shop";
    public const string SPECIAL_SHOP = "special_shop";
    public const string EVENT_ANGRY_GIANT = "event_angry_giant";
    public const string EVENT_LOGIN = "event_login";
    public const string EVENT_SUMMON = "event_summon";
    public const string EVENT_LETTER = "event_letter";
    public const string EVENT_NEW_YEAR = "event_new_year";
    public const string ALCHEMY = "alchemy";
    public const string MINE = "mine";
    public const string LAND = "land";
    public const string ZODIAC = "zodiac";
    public const string HERO_ADS = "hero_ads";
    public const string X2_SPEED = "x2_speed";
    public const string WEAPON = "weapon";
    public const string ARMOR = "armor";
    public const string CHIPSET = "chipset";
    /// <summary>
    /// LogGachaClose sends this with the gacha type appended, so a report has to look for names
    /// that begin with close_.
    /// </summary>
    public const string CLOSE = "close";
    /// <summary>
    /// Here and in the next two constants the text differs from the constant's name, so search
    /// reports for gacha_11, gacha_35 and auto_summon. LogGacha appends the gacha type to them.
    /// </summary>
    public const string GACHA_NORMAL = "gacha_11";
    public const string GACHA_PREMIUM = "gacha_35";
    public const string GACHA_AUTO = "auto_summon";
}
