using System.Diagnostics.CodeAnalysis;

namespace Quest;

/// <summary>The chain of main quests. Gates hang on its numbers: new quests belong at its end.</summary>
public sealed class MainQuestDataConfig : IConfigData<MainQuestDataConfig>
{
    private readonly IReadOnlyList<QuestDataConfig> quests;

    private MainQuestDataConfig(Content content) => quests = content.Table("main_quests").Read(QuestDataConfig.Read);

    /// <summary>The number of the last one.</summary>
    public int LastId => quests.Count;

    public static MainQuestDataConfig Load(Content content) => new(content);

    public bool TryGetQuest(int id, [NotNullWhen(true)] out QuestDataConfig? quest)
    {
        quest = id >= 1 && id <= quests.Count ? quests[id - 1] : null;
        return quest is not null;
    }
}
