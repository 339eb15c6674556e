namespace Diary;

/// <summary>What the diary counts by.</summary>
public static class DiaryConstant
{
    /// <summary>How many quests are written in it.</summary>
    public const int MAX_QUEST_COMPLETED = 70;

    /// <summary>How many days it is open.</summary>
    public const int EVENT_DAY_DURATION = 30;

    /// <summary>The main quest that opens it when it is claimed.</summary>
    public const int MAIN_QUEST_ID_CONDITION = 35;
}
