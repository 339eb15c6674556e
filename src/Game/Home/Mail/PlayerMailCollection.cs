namespace Mail;

/// <summary>The player's mailbox.</summary>
public sealed class PlayerMailCollection : BasePlayerComponent
{
    /// <summary>The letters that are delivered repeatedly, by their ids.</summary>
    public Dictionary<int, PlayerMailData> LoopMails { get; } = [];

    /// <summary>The letters after main quests, by their ids. Never removed, so that none is delivered twice.</summary>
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
