using QuestBase;

namespace Diary;

/// <summary>The player's progress with the quests of one day of the diary.</summary>
public sealed class DiaryQuestCollection : ISaved
{
    public int DayIndex { get; set; }

    public List<PlayerQuestBase> Quests { get; } = [];

    public void Describe(SavedFields fields)
    {
        DayIndex = fields.Value("day_index", DayIndex);
        fields.Items("daily_quests", Quests);
    }
}
