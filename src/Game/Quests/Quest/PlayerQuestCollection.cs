using PlayerData;
using QuestBase;

namespace Quest;

/// <summary>The player's quests.</summary>
public sealed class PlayerQuestCollection : BasePlayerComponent
{
    public PlayerQuestBase CurrentMainQuest { get; set; } = new() { QuestId = 1, QuestState = QuestState.doing };

    protected override void Describe(SavedFields fields) =>
        CurrentMainQuest = fields.Item("current_main_quest", CurrentMainQuest);
}
