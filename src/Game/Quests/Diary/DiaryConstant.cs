namespace Diary;

/// <summary>The constants of the diary, an event of thirty days with quests for each day.</summary>
public static class DiaryConstant
{
    /// <summary>The number of quests in the diary.</summary>
    public const int MAX_QUEST_COMPLETED = 70;

    /// <summary>The number of days for which the diary is open.</summary>
    public const int EVENT_DAY_DURATION = 30;

    /// <summary>The main quest that opens the diary when it is claimed.</summary>
    public const int MAIN_QUEST_ID_CONDITION = 35;
}
