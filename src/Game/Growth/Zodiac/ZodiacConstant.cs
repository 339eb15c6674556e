namespace Zodiac;

/// <summary>Constants of stars and tickets.</summary>
public static class ZodiacConstant
{
    /// <summary>The level of a star that was just found.</summary>
    public const int STAR_LEVEL_DEFAULT = 1;

    public const int STAR_LEVEL_MAX = 100;

    /// <summary>The id that means "the star holds no item".</summary>
    public const int STAR_EQUIPPED_ITEM_NONE = -1;

    /// <summary>Each new day fills up the player's tickets to this number.</summary>
    public const int ZODIAC_TICKET_NEW_DAY_REFRESH_NUMBER = 4;

    /// <summary>How many more tickets the zodiac pack gives each day, and once at the purchase.</summary>
    public const int ZODIAC_PACK_BUFF_TICKET = 2;

    /// <summary>How many ads a day give a ticket.</summary>
    public const int ZODIAC_WATCH_AD_TICKET_NUMBER = 2;

    public const int ZODIAC_ROLL_MIN_NUMBER = 1;
    public const int ZODIAC_ROLL_MAX_NUMBER = 20;

    /// <summary>The zodiac experience that each ticket gives besides its reward.</summary>
    public const int ZODIAC_EXP_PER_ROLL = 15;

    /// <summary>
    /// The zodiac experience that the player gets instead of a star that has the highest level already.
    /// </summary>
    public const int ZODIAC_EXP_PER_FULL_STAR = 20;

    /// <summary>The id of the star that the first ticket always gives.</summary>
    public const int ROLL_FIRST_STAR_GUARDIAN = 1;
}
