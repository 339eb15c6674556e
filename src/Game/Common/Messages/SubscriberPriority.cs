namespace PubSub;

/// <summary>The order in which subscribers get a message, highest first. Those without an order come last.</summary>
public static class SubscriberPriority
{
    /// <summary>The schedules of events are updated, which other services depend on.</summary>
    public const int EventSchedules = 109;

    /// <summary>Services read new data, such as another save or another day.</summary>
    public const int NewData = 99;

    /// <summary>Services update the values that they derive from that data.</summary>
    public const int DerivedValues = 98;

    /// <summary>All bonuses are summed up.</summary>
    public const int BonusSums = 97;

    /// <summary>Everything that depends on money and bonuses is updated.</summary>
    public const int AfterBonuses = 96;

    /// <summary>One subscriber changes what those without an order read.</summary>
    public const int BeforeOthers = 1;
}
