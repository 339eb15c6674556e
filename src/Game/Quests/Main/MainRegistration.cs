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

public sealed partial class CheatTabs
{
    public CheatTab Quest { get; } = new(CheatTabType.quest, "Quest", static row =>
    {
        var id = row.Number("main quest");
        row.Button("Set", () => PlayerService.QuestService.CheatMainQuest(id.Value));
        row.Button("Reset daily", PlayerService.QuestService.DailyQuestService.RefreshDailyQuest);
    });
}
