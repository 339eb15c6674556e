using QuestBase;

namespace BattlePass;

/// <summary>The player's progress with a quest of the battle pass, which may be reset each day or week.</summary>
public sealed class PlayerBattlePassQuest : PlayerQuestBase
{
    // The progress of past days or weeks, in case the clock was wrong. The current progress is saved by the quest itself.
    private readonly DailyProgress<PlayerQuestBase> progressByPeriod = new("quest_created_time", TimeService.TodayMidnight);

    /// <summary>Returns when the quest is reset; <see cref="DateTime.MaxValue"/> if never.</summary>
    public DateTime GetResetTime(QuestResetType resetType) =>
        GetDaysBetweenResets(resetType) is { } days ? progressByPeriod.Start.Date.AddDays(days) : DateTime.MaxValue;

    /// <summary>
    /// Resets the quest if its day or week is over. If the clock was wrong, restores the progress of the right period.
    /// </summary>
    public void ResetIfDue(QuestResetType resetType)
    {
        (progressByPeriod.Today.QuestProgress, progressByPeriod.Today.QuestState) = (QuestProgress, QuestState);
        if (GetDaysBetweenResets(resetType) is { } days && progressByPeriod.TryBeginPeriod(days))
        {
            (QuestProgress, QuestState) = (progressByPeriod.Today.QuestProgress, progressByPeriod.Today.QuestState);
        }
    }

    public override void Describe(SavedFields fields)
    {
        base.Describe(fields);
        progressByPeriod.Describe(fields);
    }

    private static int? GetDaysBetweenResets(QuestResetType resetType) => resetType switch
    {
        QuestResetType.daily => 1,
        QuestResetType.weekly => 7,
        _ => null,
    };
}
