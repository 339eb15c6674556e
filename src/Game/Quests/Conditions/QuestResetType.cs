namespace QuestBase;

/// <summary>When a quest begins anew.</summary>
public enum QuestResetType
{
    none = 0,
    daily = 1,
    weekly = 2,
}
