namespace Mail;

/// <summary>The saved state of a letter.</summary>
public sealed class PlayerMailData : ISaved
{
    public int MailId { get; set; }

    public MailState MailState { get; set; }

    /// <summary>When the letter expires, or when it is delivered again.</summary>
    public DateTime TimeExpire { get; set; }

    public void Describe(SavedFields fields)
    {
        MailId = fields.Value("mail_id", MailId);
        MailState = fields.Value("mail_state", MailState);
        TimeExpire = fields.Value("mail_time_expire", TimeExpire);
    }
}
