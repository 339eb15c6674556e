using Enemy;

namespace Mail;

/// <summary>A letter as its table has it.</summary>
/// <param name="Id">Its number among those of its kind.</param>
/// <param name="MailType">How it is answered.</param>
/// <param name="TimeExpire">How long it waits, or how long it takes to come again.</param>
/// <param name="Text">What the keys of its title and its words begin with.</param>
/// <param name="Rewards">What is in it.</param>
public abstract record MailCsv(
    int Id, MailType MailType, TimeSpan TimeExpire, string Text, IReadOnlyList<ResourceItem> Rewards)
{
    public string MailTitleKey => Text + "_title";

    public string MailDescriptionKey => Text + "_des";

    protected MailCsv(TableRow row)
        : this(row.Level("id"), row["type"].Enum<MailType>(),
            row["seconds"].IsEmpty ? default : TimeSpan.FromSeconds(row["seconds"].Double),
            row["text"].Text, row["rewards"].IsEmpty ? [] : row["rewards"].List(ResourceItem.Read))
    {
    }
}

/// <summary>A letter that comes again and again.</summary>
public sealed record MailDataCsv : MailCsv
{
    private MailDataCsv(TableRow row)
        : base(row) => MailResetType = row["reset"].Enum<MailResetType>();

    public MailResetType MailResetType { get; }

    public static MailDataCsv Read(TableRow row) => new(row);
}

/// <summary>A letter that comes once, after a main quest.</summary>
public sealed record MailQuestDataCsv : MailCsv
{
    private MailQuestDataCsv(TableRow row)
        : base(row) => (QuestId, Sender, GiftCode) = (row["quest"].Int, row["from"].Enum<EnemyType>(), row["gift_code"].Text);

    public int QuestId { get; }

    /// <summary>The giant who wrote it.</summary>
    public EnemyType Sender { get; }

    /// <summary>The gift code that the giant tells, or an empty text.</summary>
    public string GiftCode { get; }

    public static MailQuestDataCsv Read(TableRow row) => new(row);
}
