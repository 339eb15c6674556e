namespace QuestBase;

/// <summary>How far a quest has come.</summary>
public enum QuestState
{
    doing = 1,
    done_not_claim = 2,
    done = 3,
}
