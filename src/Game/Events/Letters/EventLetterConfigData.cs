namespace EventLetter;

/// <summary>The tables of the letter event: the prizes, and how many letters drop.</summary>
public sealed class EventLetterConfigData : IConfigData<EventLetterConfigData>
{
    private EventLetterConfigData(Content content)
    {
        ItemGachaConfigs = content.ReadTable("event_letter_prizes").Read(static row =>
            new ItemGachaConfig(row.Level("id"), ResourceItem.Read(row["reward"]), row["number_in_pool"].Int));
        (MinDropNumberLetter, MaxDropNumberLetter) = content.ReadTable("event_letter_common").Read(static row =>
            (row["min_letters"].Int, row["max_letters"].Int))[0];
    }

    public IReadOnlyList<ItemGachaConfig> ItemGachaConfigs { get; }

    /// <summary>The smallest number of letters that a run through a dungeon gives.</summary>
    public int MinDropNumberLetter { get; }

    public int MaxDropNumberLetter { get; }

    public static EventLetterConfigData Load(Content content) => new(content);
}
