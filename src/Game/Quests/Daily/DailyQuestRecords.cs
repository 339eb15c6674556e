using QuestBase;

namespace Quest;

/// <summary>The player's progress with the daily quests of one day.</summary>
public sealed class DailyQuestRecords : ISaved
{
    public Dictionary<int, PlayerQuestBase> Quests { get; } = [];

    public void Describe(SavedFields fields) => fields.Items("daily_quest", Quests, static quest => quest.QuestId);
}
