using PlayerData;

namespace Quest;

/// <summary>The player's quests.</summary>
public sealed class PlayerQuestCollection : BasePlayerComponent
{
    public int CurrentMainQuestId { get; set; } = 1;
}
