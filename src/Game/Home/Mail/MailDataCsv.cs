using Enemy;

namespace Mail;

/// <summary>A row of a table of letters.</summary>
/// <param name="Id">Its id among the letters of its table.</param>
/// <param name="MailType">How the player claims the rewards.</param>
/// <param name="TimeExpire">The time until the letter expires, or until it is delivered again.</param>
/// <param name="TextKeyPrefix">The prefix of the text keys of the letter's title and text.</param>
/// <param name="Rewards">Its rewards.</param>
public abstract record MailCsv(
    int Id, MailType MailType, TimeSpan TimeExpire, string TextKeyPrefix, IReadOnlyList<ResourceItem> Rewards)
{
    public string MailTitleKey => TextKeyPrefix + "_title";

    public string MailDescriptionKey => TextKeyPrefix + "_des";

    protected MailCsv(TableRow row)
        : this(row.Level("id"), row["type"].Enum<MailType>(),
            row["seconds"].IsEmpty ? default : TimeSpan.FromSeconds(row["seconds"].Double),
            row["text"].Text, row["rewards"].IsEmpty ? [] : row["rewards"].List(ResourceItem.Read))
    {
    }
}

/// <summary>A letter that is delivered repeatedly.</summary>
public sealed record MailDataCsv : MailCsv
{
    private MailDataCsv(TableRow row)
        : base(row) => MailResetType = row["reset"].Enum<MailResetType>();

    public MailResetType MailResetType { get; }

    public static MailDataCsv Read(TableRow row) => new(row);
}

/// <summary>A letter that is delivered once, after a main quest.</summary>
public sealed record MailQuestDataCsv : MailCsv
{
    private MailQuestDataCsv(TableRow row)
        : base(row) => (QuestId, Sender, GiftCode) = (row["quest"].Int, row["from"].Enum<EnemyType>(), row["gift_code"].Text);

    public int QuestId { get; }

    /// <summary>The boss who signs the letter.</summary>
    public EnemyType Sender { get; }

    /// <summary>The gift code in the letter, or an empty text.</summary>
    public string GiftCode { get; }

    public static MailQuestDataCsv Read(TableRow row) => new(row);
}
