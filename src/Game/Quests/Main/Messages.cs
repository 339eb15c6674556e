namespace Quest.Message;

/// <summary>Published when the current main quest has progressed or was replaced by another one.</summary>
public readonly record struct MainQuestUpdate(int QuestId);

/// <summary>
/// Published when a main quest was claimed, right after <see cref="MainQuestUpdate"/>. The id is that of the next quest
/// or, at the end, of the last one.
/// </summary>
public readonly record struct MainQuestNew(int QuestId);

/// <summary>Published when a number of daily quests were claimed, after their rewards are given.</summary>
public readonly record struct ClaimDailyQuest(int NumberClaim);

/// <summary>Published when quests of a day of the diary were claimed, after their rewards are given.</summary>
public readonly record struct ClaimDiaryQuest(int DayIndex);
