using System.Diagnostics.CodeAnalysis;

namespace Quest;

/// <summary>The table of the daily quests, which are the same every day.</summary>
public sealed class DailyQuestDataConfig : IConfigData<DailyQuestDataConfig>
{
    private readonly Dictionary<int, QuestDataConfig> dailyQuests;

    private DailyQuestDataConfig(Content content) => dailyQuests = content.ReadTable("daily_quests")
        .Read(static row => QuestDataConfig.Read(row) with { IsQuestAd = row["ad"].Bool })
        .ToDictionary(static quest => quest.Id);

    public static DailyQuestDataConfig Load(Content content) => new(content);

    public IEnumerable<QuestDataConfig> GetAllDailyQuestData() => dailyQuests.Values;

    public bool TryGetDailyQuest(int id, [NotNullWhen(true)] out QuestDataConfig? quest) =>
        dailyQuests.TryGetValue(id, out quest);

    public bool IsDailyQuestAd(int id) => TryGetDailyQuest(id, out var quest) && quest.IsQuestAd;
}
