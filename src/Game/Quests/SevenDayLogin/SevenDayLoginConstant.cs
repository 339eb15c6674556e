namespace SevenDayLogin;

/// <summary>The constants of the seven daily gifts.</summary>
public static class SevenDayLoginConstant
{
    /// <summary>The calendar of seven gifts starts when this main quest begins.</summary>
    public const int MAIN_QUEST_ID_CONDITION = 30;

    /// <summary>The index of the last day with a gift; the first is 0.</summary>
    public const int MAX_DAY_INDEX_CHECK_IN = 6;
}
