namespace Mail;

/// <summary>A letter that waits for the player, and what the tables say of it.</summary>
public sealed record Letter(PlayerMailData Mail, MailCsv Row)
{
    /// <summary>Whether it waits for a time only.</summary>
    public bool IsQuestMail => Row is MailQuestDataCsv;
}
