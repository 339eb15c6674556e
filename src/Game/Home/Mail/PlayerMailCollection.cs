namespace Mail;

/// <summary>The player's mailbox.</summary>
public sealed class PlayerMailCollection : BasePlayerComponent
{
    /// <summary>Letters that come again and again.</summary>
    public Dictionary<int, PlayerMailData> LoopMails { get; } = [];

    /// <summary>Letters that followed a main quest. They are never removed, so that none comes twice.</summary>
    public Dictionary<int, PlayerMailData> QuestMails { get; } = [];

    /// <summary>The midnight at which the current day began.</summary>
    public DayStamp TimeRefeshDaily { get; } = new("mail_time_refresh_daily", TimeService.TodayMidnight);

    protected override void Describe(SavedFields fields)
    {
        fields.Items("mail_loop_map", LoopMails, static mail => mail.MailId);
        fields.Items("mail_quest_map", QuestMails, static mail => mail.MailId);
        TimeRefeshDaily.Describe(fields);
    }
}
