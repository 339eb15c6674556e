using QuestBase;

namespace BattlePass;

/// <summary>How far the player is with a quest of the pass, which may begin anew.</summary>
public sealed class PlayerBattlePassQuest : PlayerQuestBase
{
    // The quest itself holds and saves what was done in the present one.
    private readonly KeptDays<PlayerQuestBase> turns = new("quest_created_time", TimeService.TodayMidnight);

    /// <summary>When it begins anew; never for one that is done once.</summary>
    public DateTime GetResetTime(QuestResetType resetType) =>
        GetDays(resetType) is { } days ? turns.Since.Date.AddDays(days) : DateTime.MaxValue;

    /// <summary>Begins anew if its day or week is over, or goes on with that which runs.</summary>
    public void GoOn(QuestResetType resetType)
    {
        (turns.Today.QuestProgress, turns.Today.QuestState) = (QuestProgress, QuestState);
        if (GetDays(resetType) is { } days && turns.TryBegin(days))
        {
            (QuestProgress, QuestState) = (turns.Today.QuestProgress, turns.Today.QuestState);
        }
    }

    public override void Describe(SavedFields fields)
    {
        base.Describe(fields);
        turns.Describe(fields);
    }

    private static int? GetDays(QuestResetType resetType) => resetType switch
    {
        QuestResetType.daily => 1,
        QuestResetType.weekly => 7,
        _ => null,
    };
}
