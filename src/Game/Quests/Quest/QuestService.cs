using Foundation.Singletons;
using PlayerData;

namespace Quest;

/// <summary>The chain of main quests.</summary>
public sealed class QuestService
{
    private readonly PlayerQuestCollection collection =
        Singleton.Of<PlayerSaveLoadService>().QuestCollection.GetSnapshot() ?? new PlayerQuestCollection();

    public int GetCurrentMainQuestId() => collection.CurrentMainQuestId;
}
