using Tracking;

namespace QuestBase;

/// <summary>How far the player is with one quest. What counts for it is its own, and ends with it.</summary>
public class PlayerQuestBase : ISaved
{
    public int QuestId { get; set; }

    public int QuestProgress { get; set; }

    public QuestState QuestState { get; set; } = QuestState.doing;

    /// <summary>What counts for it now; none while nobody has bound it, or its row is gone.</summary>
    public BaseQuest? BaseQuest { get; private set; }

    /// <summary>Makes it another quest. Nothing counts for it until it is bound anew.</summary>
    public void InitData(int questId, int questProgress, QuestState questState)
    {
        (QuestId, QuestProgress, QuestState) = (questId, questProgress, questState);
        ChangeBaseQuest(null);
    }

    /// <summary>Lets something else count for it, or nothing any more.</summary>
    public void ChangeBaseQuest(BaseQuest? baseQuest)
    {
        BaseQuest?.Dispose();
        BaseQuest = baseQuest;
    }

    /// <summary>Brings it into a state. Who claims it is reported.</summary>
    public void ToQuestState(QuestState newQuestState)
    {
        QuestState = newQuestState;
        if (newQuestState == QuestState.done && BaseQuest is { } quest)
        {
            FirebaseQuestTracker.LogQuestClaim(
                QuestId, quest.QuestType, quest.GetDescription(showProgress: true, getInEnglish: true));
        }
    }

    public virtual void Describe(SavedFields fields)
    {
        QuestId = fields.Value("quest_id", QuestId);
        QuestProgress = fields.Value("quest_progress", QuestProgress);
        QuestState = fields.Value("quest_state", QuestState);
    }
}
