using Quest;

namespace Diary;

/// <summary>The quests of one day of the diary.</summary>
/// <param name="DayIndex">How many days after the start of the diary they can be claimed.</param>
/// <param name="Quests">The quests. Their ids are unique in the whole diary.</param>
public sealed record DiaryQuestConfigs(int DayIndex, IReadOnlyList<QuestDataConfig> Quests);
