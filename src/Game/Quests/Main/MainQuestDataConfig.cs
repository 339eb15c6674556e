using System.Diagnostics.CodeAnalysis;

namespace Quest;

/// <summary>The chain of main quests. Gates hang on its numbers: new quests belong at its end.</summary>
public sealed class MainQuestDataConfig : IConfigData<MainQuestDataConfig>
{
    private MainQuestDataConfig(Content content) => Quests = content.Table("main_quests").Read(QuestDataConfig.Read);

    /// <summary>All of them, in their order.</summary>
    public IReadOnlyList<QuestDataConfig> Quests { get; }

    /// <summary>The number of the last one.</summary>
    public int LastId => Quests.Count;

    public static MainQuestDataConfig Load(Content content) => new(content);

    public bool TryGetQuest(int id, [NotNullWhen(true)] out QuestDataConfig? quest)
    {
        quest = id >= 1 && id <= Quests.Count ? Quests[id - 1] : null;
        return quest is not null;
    }
}
