namespace Mail;

/// <summary>
/// When a letter is delivered again: each day, each week, or (custom) on the first day after the time in its row has
/// passed.
/// </summary>
public enum MailResetType
{
    daily = 0,
    weekly = 1,
    custom = 2,
}
