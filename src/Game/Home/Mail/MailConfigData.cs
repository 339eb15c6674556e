namespace Mail;

/// <summary>All letters that the game can write.</summary>
public sealed class MailConfigData : IConfigData<MailConfigData>
{
    private MailConfigData(Content content)
    {
        LoopMails = content.Table("mails").Read(MailDataCsv.Read);
        QuestMails = content.Table("mail_quests").Read(MailQuestDataCsv.Read);
    }

    /// <summary>Those that come again and again.</summary>
    public IReadOnlyList<MailDataCsv> LoopMails { get; }

    /// <summary>Those that follow a main quest.</summary>
    public IReadOnlyList<MailQuestDataCsv> QuestMails { get; }

    public static MailConfigData Load(Content content) => new(content);
}
