using QuestBase;

namespace Quest;

/// <summary>The player's quests: the current main quest and the daily quests.</summary>
public sealed class PlayerQuestCollection : BasePlayerComponent
{
    public PlayerQuestBase CurrentMainQuest { get; set; } = new() { QuestId = 1, QuestState = QuestState.doing };

    public bool CompletedAllMainQuest { get; set; }

    /// <summary>
    /// The main quest that the player had reached when features moved to later quests, on 29 December 2026. For players who
    /// began after that day, one of the first quests.
    /// </summary>
    public int QuestBeforeLaterUnlocks { get; set; }

    /// <summary>The progress with the daily quests, of today and of the last days.</summary>
    public DailyProgress<DailyQuestRecords> TimeRefreshDailyQuest { get; } =
        new("time_refresh_daily_quest", TimeService.TodayMidnight);

    /// <summary>Whether the first click on the first quest was reported.</summary>
    public bool TrackingClickQuest { get; set; }

    /// <summary>The daily quests of today.</summary>
    public Dictionary<int, PlayerQuestBase> DailyQuests => TimeRefreshDailyQuest.Today.Quests;

    /// <summary>Stops counting the progress of the daily quests, also of earlier days that are still saved.</summary>
    public void UnbindDailyQuests()
    {
        foreach (var quest in TimeRefreshDailyQuest.AllDays.SelectMany(static day => day.Quests.Values))
        {
            quest.ChangeBaseQuest(null);
        }
    }

    /// <summary>Stops counting the progress of all quests, because another collection replaces this one.</summary>
    public void UnbindQuests()
    {
        CurrentMainQuest.ChangeBaseQuest(null);
        UnbindDailyQuests();
    }

    protected override void Describe(SavedFields fields)
    {
        CurrentMainQuest = fields.Item("current_main_quest", CurrentMainQuest);
        CompletedAllMainQuest = fields.Value("completed_all_main_quest", CompletedAllMainQuest);

        // Saves that were written before that day lack this value. The present quest is the right one for them.
        QuestBeforeLaterUnlocks = fields.Value(
            "quest_before_later_unlocks", QuestBeforeLaterUnlocks > 0 ? QuestBeforeLaterUnlocks : CurrentMainQuest.QuestId);
        TimeRefreshDailyQuest.Describe(fields);
        TrackingClickQuest = fields.Value("tracking_click_quest", TrackingClickQuest);
        TimeRefreshDailyQuest.Today.Describe(fields);
    }
}
