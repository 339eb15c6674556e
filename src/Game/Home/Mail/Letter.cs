namespace Mail;

/// <summary>A letter that waits for the player, and what the tables say of it.</summary>
public sealed record Letter(PlayerMailData Mail, MailCsv Row)
{
    /// <summary>Whether it waits for a time only.</summary>
    public bool IsQuestMail => Row is MailQuestDataCsv;

    /// <summary>The gift code that it tells, or an empty text.</summary>
    public string GiftCode => (Row as MailQuestDataCsv)?.GiftCode ?? "";

    /// <summary>Whether all is taken but the gift of its code. It stays for that, however long.</summary>
    public bool IsCodeLeft => Mail.MailState == MailState.readed && GiftCode.Length > 0;
}
