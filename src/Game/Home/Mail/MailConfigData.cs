namespace Mail;

/// <summary>The tables of all letters.</summary>
public sealed class MailConfigData : IConfigData<MailConfigData>
{
    private MailConfigData(Content content)
    {
        LoopMails = content.ReadTable("mails").Read(MailDataCsv.Read);
        QuestMails = content.ReadTable("mail_quests").Read(MailQuestDataCsv.Read);
    }

    /// <summary>Letters that are delivered repeatedly.</summary>
    public IReadOnlyList<MailDataCsv> LoopMails { get; }

    /// <summary>Letters that follow a main quest.</summary>
    public IReadOnlyList<MailQuestDataCsv> QuestMails { get; }

    public static MailConfigData Load(Content content) => new(content);
}
