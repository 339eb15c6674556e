using Tracking;

namespace QuestBase;

/// <summary>The player's progress with one quest.</summary>
public class PlayerQuestBase : ISaved
{
    public int QuestId { get; set; }

    public int QuestProgress { get; set; }

    public QuestState QuestState { get; set; } = QuestState.doing;

    /// <summary>
    /// Counts the progress. Null before <see cref="QuestHelper.Bind"/>, and if the table has no such quest any more.
    /// </summary>
    public BaseQuest? BaseQuest { get; private set; }

    /// <summary>
    /// Turns this record into that of another quest. No progress is counted until <see cref="QuestHelper.Bind"/> is
    /// called.
    /// </summary>
    public void InitData(int questId, int questProgress, QuestState questState)
    {
        (QuestId, QuestProgress, QuestState) = (questId, questProgress, questState);
        ChangeBaseQuest(null);
    }

    /// <summary>Replaces the object that counts the progress. Null stops the counting.</summary>
    public void ChangeBaseQuest(BaseQuest? baseQuest)
    {
        BaseQuest?.Dispose();
        BaseQuest = baseQuest;
    }

    /// <summary>Changes the state, and reports the quest when it is claimed.</summary>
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
