using QuestBase;

namespace BattlePass;

/// <summary>How far the player is with a quest of the pass, which may begin anew.</summary>
public sealed class PlayerBattlePassQuest : PlayerQuestBase
{
    /// <summary>When it began.</summary>
    public DateTime QuestCreateTime { get; set; } = TimeService.CurrentTime;

    /// <summary>When it begins anew; never for one that is done once.</summary>
    public DateTime GetResetTime(QuestResetType resetType) => resetType switch
    {
        QuestResetType.daily => TimeService.GetNextDayMidNightOfTime(QuestCreateTime),
        QuestResetType.weekly => TimeService.GetNextWeekMidNightOfTime(QuestCreateTime),
        _ => DateTime.MaxValue,
    };

    public void OnRefresh()
    {
        QuestCreateTime = TimeService.CurrentTime;
        QuestProgress = 0;
        ToQuestState(QuestState.doing);
    }

    public override void Describe(SavedFields fields)
    {
        base.Describe(fields);
        QuestCreateTime = fields.Value("quest_created_time", QuestCreateTime);
    }
}
