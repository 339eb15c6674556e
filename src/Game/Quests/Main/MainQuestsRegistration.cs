using Cheat;
using Notification;
using Quest;
using UnlockFeature;

namespace PlayerData;

public static partial class PlayerService
{
    public static QuestService QuestService => Get<QuestService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerQuestCollection> QuestCollection { get; } = new("player_quests");
}

public sealed partial class NotificationConditions
{
    public NotificationCondition DailyQuest { get; } = new(
        NotificationType.daily_quest, FeatureType.daily_quest,
        static () => PlayerService.QuestService.DailyQuestService.IsHaveClaimableQuest());
}

public sealed partial class CheatRows
{
    public CheatRowDefinition Quest { get; } = new(CheatRowType.quest, "Quest", static row =>
    {
        var id = row.AddNumber("main quest");
        row.AddButton("Set", () => PlayerService.QuestService.CheatMainQuest(id.Value));
        row.AddButton("Reset daily", PlayerService.QuestService.DailyQuestService.RefreshDailyQuest);
    });
}
