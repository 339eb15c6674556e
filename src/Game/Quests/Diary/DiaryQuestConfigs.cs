using Quest;

namespace Diary;

/// <summary>One page of the diary.</summary>
/// <param name="DayIndex">How many days after its beginning it opens.</param>
/// <param name="Quests">What is to be done. Their ids are their own in the whole diary.</param>
public sealed record DiaryQuestConfigs(int DayIndex, IReadOnlyList<QuestDataConfig> Quests);
