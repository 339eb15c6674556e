namespace Localize;

/// <summary>Text keys of the zodiac.</summary>
public static partial class LocalizeConstant
{
    public const string FROM_LEVEL_X = "from_level_x";
    public const string OUT_OF_ZODIAC_TICKET = "out_of_zodiac_ticket";
    public const string NEED_ZODIAC_TICKET = "need_zodiac_ticket";
    public const string PLACE = "place";
    public const string ZODIAC_ALL_STARS = "zodiac_all_stars";
    public const string ZODIAC_ASKS_X = "zodiac_asks_x";
    public const string ZODIAC_AWAKE_X = "zodiac_awake_x";
    public const string ZODIAC_CHOOSE = "zodiac_choose";
    public const string ZODIAC_FOUND = "zodiac_found";
    public const string ZODIAC_HELP = "zodiac_help";
    public const string ZODIAC_HELP_CHANCES = "zodiac_help_chances";
    public const string ZODIAC_HELP_HOLD = "zodiac_help_hold";
    public const string ZODIAC_HELP_HOLD_DES = "zodiac_help_hold_des";
    public const string ZODIAC_HELP_LEVELS = "zodiac_help_levels";
    public const string ZODIAC_HELP_TICKET = "zodiac_help_ticket";
    public const string ZODIAC_HELP_TICKET_DES = "zodiac_help_ticket_des";
    public const string ZODIAC_HELP_WAKE = "zodiac_help_wake";
    public const string ZODIAC_HELP_WAKE_DES = "zodiac_help_wake_des";
    public const string ZODIAC_HINT = "zodiac_hint";
    public const string ZODIAC_LEVEL = "zodiac_level";
}
