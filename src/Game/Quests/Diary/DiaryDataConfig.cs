using System.Diagnostics.CodeAnalysis;
using Direction;
using Quest;
using QuestBase;

namespace Diary;

/// <summary>The tables of the diary: a few quests for each day, and gifts for claiming many of them.</summary>
public sealed class DiaryDataConfig : IConfigData<DiaryDataConfig>
{
    private DiaryDataConfig(Content content)
    {
        DiaryQuests = [.. content.ReadTable("diary_quests")
            .Read(static row => (DayIndex: row["day"].Int - 1, Quest: new QuestDataConfig(
                row.Level("id"), QuestData.Read(row), row["rewards"].List(ResourceItem.Read), DirectionType.none)))
            .GroupBy(static row => row.DayIndex, static row => row.Quest)
            .OrderBy(static day => day.Key)
            .Select(static day => new DiaryQuestConfigs(day.Key, [.. day]))];
        BonusRewards = content.ReadTable("diary_gifts").Read(BonusReward.Read);
    }

    /// <summary>The quests of each day, from the first day on.</summary>
    public IReadOnlyList<DiaryQuestConfigs> DiaryQuests { get; }

    /// <summary>The gifts, each for a number of claimed quests.</summary>
    public IReadOnlyList<BonusReward> BonusRewards { get; }

    public static DiaryDataConfig Load(Content content) => new(content);

    public bool TryGetQuestDataConfig(int dayIndex, int questId, [NotNullWhen(true)] out QuestDataConfig? quest)
    {
        quest = DiaryQuests.FirstOrDefault(day => day.DayIndex == dayIndex)?.Quests.FirstOrDefault(row => row.Id == questId);
        return quest is not null;
    }
}
