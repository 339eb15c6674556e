namespace Mail;

/// <summary>A letter of the player.</summary>
public sealed class PlayerMailData : ISaved
{
    public int MailId { get; set; }

    public MailState MailState { get; set; }

    /// <summary>When it comes again, or until when it waits.</summary>
    public DateTime TimeExpire { get; set; }

    public void Describe(SavedFields fields)
    {
        MailId = fields.Value("mail_id", MailId);
        MailState = fields.Value("mail_state", MailState);
        TimeExpire = fields.Value("mail_time_expire", TimeExpire);
    }
}
