namespace Mail;

/// <summary>When a letter is delivered again: each day, each week, or on the first day after its own time.</summary>
public enum MailResetType
{
    daily = 0,
    weekly = 1,
    custom = 2,
}
