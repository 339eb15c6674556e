namespace Diary;

/// <summary>The player's progress with the quests of the diary. It is kept when the diary opens again.</summary>
public sealed class PlayerDiaryCollection : BasePlayerComponent
{
    public TimePeriod Period { get; } = new("time_end", TimeSpan.FromDays(DiaryConstant.EVENT_DAY_DURATION));

    /// <summary>How many quests of the diary were claimed.</summary>
    public int QuestCompleted
    {
        get;
        set => field = Math.Clamp(value, 0, DiaryConstant.MAX_QUEST_COMPLETED);
    }

    /// <summary>The gifts that were claimed, by the number of quests that they require.</summary>
    public List<int> BonusRewards { get; } = [];

    /// <summary>The quests of each day.</summary>
    public Dictionary<int, DiaryQuestCollection> Quests { get; } = [];

    /// <summary>Whether the diary has ever been opened.</summary>
    public bool IsStarted => Period.End > TimeConstant.TimeBase;

    public TimeSpan TimeRemain => Period.End - TimeService.CurrentTime;

    /// <summary>Stops counting the progress of the quests, because another collection replaces this one.</summary>
    public void UnbindQuests()
    {
        foreach (var quest in Quests.Values.SelectMany(static day => day.Quests))
        {
            quest.ChangeBaseQuest(null);
        }
    }

    protected override void Describe(SavedFields fields)
    {
        fields.Value("time_start", Period.Start);
        Period.Describe(fields);
        QuestCompleted = fields.Value("quest_completed", QuestCompleted);
        fields.Values("bonus_reward", BonusRewards);
        fields.Items("diary_quest_collection", Quests, static day => day.DayIndex);
    }
}
