namespace Diary;

/// <summary>The player's diary. It keeps what was done also when it opens again.</summary>
public sealed class PlayerDiaryCollection : BasePlayerComponent
{
    public Stretch Time { get; } = new("time_end", TimeSpan.FromDays(DiaryConstant.EVENT_DAY_DURATION));

    /// <summary>How many quests were claimed.</summary>
    public int QuestCompleted
    {
        get;
        set => field = Math.Clamp(value, 0, DiaryConstant.MAX_QUEST_COMPLETED);
    }

    /// <summary>The marks whose gifts were taken.</summary>
    public List<int> BonusRewards { get; } = [];

    /// <summary>The pages by their days.</summary>
    public Dictionary<int, DiaryQuestCollection> Quests { get; } = [];

    public bool IsStarted => Time.End > TimeConstant.TimeBase;

    public TimeSpan TimeRemain => Time.End - TimeService.CurrentTime;

    /// <summary>Lets nothing count for these quests any more, because others take their place.</summary>
    public void Drop()
    {
        foreach (var quest in Quests.Values.SelectMany(static day => day.Quests))
        {
            quest.ChangeBaseQuest(null);
        }
    }

    protected override void Describe(SavedFields fields)
    {
        fields.Value("time_start", Time.Start);
        Time.Describe(fields);
        QuestCompleted = fields.Value("quest_completed", QuestCompleted);
        fields.Values("bonus_reward", BonusRewards);
        fields.Items("diary_quest_collection", Quests, static day => day.DayIndex);
    }
}
