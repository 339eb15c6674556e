namespace Diary;

/// <summary>What the diary counts by.</summary>
public static class DiaryConstant
{
    /// <summary>The main quest that opens it when it is claimed.</summary>
    public const int MAIN_QUEST_ID_CONDITION = 35;
}
