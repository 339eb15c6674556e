using PlayerData;

namespace Quest;

/// <summary>The chain of main quests.</summary>
public sealed class QuestService() : PlayerServiceBase<PlayerQuestCollection>(Saved.QuestCollection)
{
    public int GetCurrentMainQuestId() => Collection.CurrentMainQuest.QuestId;
}
