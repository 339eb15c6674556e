using Events;

namespace EventFruit;

/// <summary>
/// The tables of the fruit events: the rewards in the fruit, and how many summons it takes to open them.
/// </summary>
public sealed class EventFruitConfigData : IConfigData<EventFruitConfigData>
{
    private readonly ILookup<EventType, FruitCsv> fruits;
    private readonly ILookup<EventType, int> summonsRequired;
    private readonly ILookup<EventType, BonusReward> bonusRewards;

    private EventFruitConfigData(Content content)
    {
        fruits = content.ReadTable("event_fruits")
            .Read(static row => (Event: row.Key("event").Enum<EventType>(), Fruit: new FruitCsv(
                row.Level("id"), row["weight"].Float, row["rewards"].List(ResourceItem.Read))))
            .ToLookup(static row => row.Event, static row => row.Fruit);
        summonsRequired = content.ReadTable("event_fruit_picks")
            .Read(static row => (Event: row.Key("event").Enum<EventType>(), Level: row.Level("level"), row["summons"].Int))
            .ToLookup(static row => row.Event, static row => row.Int);
        bonusRewards = content.ReadTable("event_fruit_gifts")
            .Read(static row => (Event: row.Key("event").Enum<EventType>(), Gift: BonusReward.Read(row)))
            .ToLookup(static row => row.Event, static row => row.Gift);
    }

    public static EventFruitConfigData Load(Content content) => new(content);

    public IReadOnlyList<FruitCsv> GetFruits(EventType type) => [.. fruits[type]];

    /// <summary>Returns after how many summons of a day the first fruit can be opened, the second, and so on.</summary>
    public IReadOnlyList<int> GetSummonsRequired(EventType type) => [.. summonsRequired[type]];

    /// <summary>Returns the gifts, each for a number of summons in a season.</summary>
    public IReadOnlyList<BonusReward> GetBonusRewards(EventType type) => [.. bonusRewards[type]];
}
