using Events;

namespace PlayerData;

/// <summary>The entrances of all events. Each event adds its own in a part of this class.</summary>
public sealed partial class EventEntrances : Registry<EventEntrance>
{
    /// <summary>All entrances, in the order of their types.</summary>
    public static IReadOnlyList<EventEntrance> All =>
        [.. Singleton.Of<EventEntrances>().Entries.OrderBy(static entrance => entrance.EventType)];
}
