using Quest;

namespace PlayerData;

public static partial class PlayerService
{
    public static QuestService QuestService => Get<QuestService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerQuestCollection> QuestCollection { get; } = new("player_quests");
}
