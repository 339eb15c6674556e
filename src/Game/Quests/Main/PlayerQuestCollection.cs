using QuestBase;

namespace Quest;

/// <summary>The player's quests: where the chain stands, and those of today.</summary>
public sealed class PlayerQuestCollection : BasePlayerComponent
{
    public PlayerQuestBase CurrentMainQuest { get; set; } = new() { QuestId = 1, QuestState = QuestState.doing };

    public bool CompletedAllMainQuest { get; set; }

    public KeptDays<DailyQuestRecords> TimeRefreshDailyQuest { get; } =
        new("time_refresh_daily_quest", TimeService.TodayMidnight);

    /// <summary>The first tap on the first quest was reported.</summary>
    public bool TrackingClickQuest { get; set; }

    /// <summary>Those of today.</summary>
    public Dictionary<int, PlayerQuestBase> DailyQuests => TimeRefreshDailyQuest.Today.Quests;

    /// <summary>Lets nothing count for the quests of any day.</summary>
    public void DropDailyQuests()
    {
        foreach (var quest in TimeRefreshDailyQuest.All.SelectMany(static day => day.Quests.Values))
        {
            quest.ChangeBaseQuest(null);
        }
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
        TimeRefreshDailyQuest.Today.Describe(fields);
    }
}
