namespace Diary;

/// <summary>The fixed numbers of the diary.</summary>
public static class DiaryConstant
{
    /// <summary>How many quests there are.</summary>
    public const int MAX_QUEST_COMPLETED = 70;

    /// <summary>How many days it is open.</summary>
    public const int EVENT_DAY_DURATION = 30;

    /// <summary>The main quest that opens it when it is claimed.</summary>
    public const int MAIN_QUEST_ID_CONDITION = 35;
}
