using PlayerData;

namespace QuestBase;

/// <summary>How far the player is with one quest.</summary>
public class PlayerQuestBase : ISaved
{
    public int QuestId { get; set; }

    public int QuestProgress { get; set; }

    public QuestState QuestState { get; set; }

    public virtual void Describe(SavedFields fields)
    {
        QuestId = fields.Value("quest_id", QuestId);
        QuestProgress = fields.Value("quest_progress", QuestProgress);
        QuestState = fields.Value("quest_state", QuestState);
    }
}
