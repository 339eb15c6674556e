using System.Diagnostics.CodeAnalysis;

namespace Quest;

/// <summary>
/// The table of the main quests. Features unlock by the ids of quests, so new ones belong at the end.
/// </summary>
public sealed class MainQuestDataConfig : IConfigData<MainQuestDataConfig>
{
    private MainQuestDataConfig(Content content) => Quests = content.ReadTable("main_quests").Read(QuestDataConfig.Read);

    /// <summary>All quests in their order.</summary>
    public IReadOnlyList<QuestDataConfig> Quests { get; }

    /// <summary>The id of the last quest.</summary>
    public int LastId => Quests.Count;

    public static MainQuestDataConfig Load(Content content) => new(content);

    public bool TryGetQuest(int id, [NotNullWhen(true)] out QuestDataConfig? quest)
    {
        quest = id >= 1 && id <= Quests.Count ? Quests[id - 1] : null;
        return quest is not null;
    }
}
