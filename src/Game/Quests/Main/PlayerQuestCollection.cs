using QuestBase;

namespace Quest;

/// <summary>The player's quests: where the chain stands, and those of today.</summary>
public sealed class PlayerQuestCollection : BasePlayerComponent
{
    public PlayerQuestBase CurrentMainQuest { get; set; } = new() { QuestId = 1, QuestState = QuestState.doing };

    public bool CompletedAllMainQuest { get; set; }

    /// <summary>The midnight with which the daily quests began.</summary>
    public DayStamp TimeRefreshDailyQuest { get; } = new("time_refresh_daily_quest", TimeService.TodayMidnight);

    /// <summary>The first tap on the first quest was reported.</summary>
    public bool TrackingClickQuest { get; set; }

    public Dictionary<int, PlayerQuestBase> DailyQuests { get; } = [];

    /// <summary>Forgets the quests of the day before.</summary>
    public void RefreshDailyQuest()
    {
        DropDailyQuests();
        DailyQuests.Clear();
    }

    /// <summary>Lets nothing count for these quests any more, because others take their place.</summary>
    public void Drop()
    {
        CurrentMainQuest.ChangeBaseQuest(null);
        DropDailyQuests();
    }

    protected override void Describe(SavedFields fields)
    {
        CurrentMainQuest = fields.Item("current_main_quest", CurrentMainQuest);
        CompletedAllMainQuest = fields.Value("completed_all_main_quest", CompletedAllMainQuest);
        TimeRefreshDailyQuest.Describe(fields);
        TrackingClickQuest = fields.Value("tracking_click_quest", TrackingClickQuest);
        fields.Items("daily_quest", DailyQuests, static quest => quest.QuestId);
    }

    private void DropDailyQuests()
    {
        foreach (var quest in DailyQuests.Values)
        {
            quest.ChangeBaseQuest(null);
        }
    }
}
