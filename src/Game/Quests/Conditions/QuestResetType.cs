namespace QuestBase;

/// <summary>How often a quest is reset.</summary>
public enum QuestResetType
{
    none = 0,
    daily = 1,
    weekly = 2,
}
