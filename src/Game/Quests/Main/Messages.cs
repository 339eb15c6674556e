namespace Quest.Message;

/// <summary>The current main quest has come further, or is another one. Published once saved.</summary>
public readonly record struct MainQuestUpdate(int QuestId);

/// <summary>
/// A main quest was claimed and the next one stands. Published right after <see cref="MainQuestUpdate"/>, at the end of
/// the chain with the last quest.
/// </summary>
public readonly record struct MainQuestNew(int QuestId);

/// <summary>So many daily quests were claimed. Published once granted, shown and saved.</summary>
public readonly record struct ClaimDailyQuest(int NumberClaim);

/// <summary>A quest of this day of the diary was claimed. Published once granted, shown and saved.</summary>
public readonly record struct ClaimDiaryQuest(int DayIndex);
