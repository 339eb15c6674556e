namespace Zodiac;

/// <summary>What stays the same for every star.</summary>
public static class ZodiacConstant
{
    /// <summary>A star that was found just now.</summary>
    public const int STAR_LEVEL_DEFAULT = 1;

    public const int STAR_LEVEL_MAX = 100;

    /// <summary>What a star holds that holds nothing.</summary>
    public const int STAR_EQUIPPED_ITEM_NONE = -1;

    /// <summary>The tickets that everybody has at least when a day begins.</summary>
    public const int ZODIAC_TICKET_NEW_DAY_REFRESH_NUMBER = 4;

    /// <summary>How many more the pack gives, at once and each day.</summary>
    public const int ZODIAC_PACK_BUFF_TICKET = 2;

    /// <summary>The tickets for ads a day.</summary>
    public const int ZODIAC_WATCH_AD_TICKET_NUMBER = 2;

    public const int ZODIAC_ROLL_MIN_NUMBER = 1;
    public const int ZODIAC_ROLL_MAX_NUMBER = 20;

    /// <summary>The experience that a ticket brings, whatever else it does.</summary>
    public const int ZODIAC_EXP_PER_ROLL = 15;

    /// <summary>The experience for a star that can grow no further.</summary>
    public const int ZODIAC_EXP_PER_FULL_STAR = 20;

    /// <summary>The star that the first ticket finds.</summary>
    public const int ROLL_FIRST_STAR_GUARDIAN = 1;
}
