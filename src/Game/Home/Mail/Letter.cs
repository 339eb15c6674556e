namespace Mail;

/// <summary>A letter in the mailbox: its saved state, and its row of the table.</summary>
public sealed record Letter(PlayerMailData Mail, MailCsv Row)
{
    /// <summary>Whether the letter follows a main quest. Only such letters expire.</summary>
    public bool IsQuestMail => Row is MailQuestDataCsv;

    /// <summary>The gift code in the letter, or an empty text.</summary>
    public string GiftCode => (Row as MailQuestDataCsv)?.GiftCode ?? "";

    /// <summary>Whether the rewards were claimed, but not the gift code. Such a letter does not expire.</summary>
    public bool HasUnclaimedCode => Mail.MailState == MailState.readed && GiftCode.Length > 0;
}
