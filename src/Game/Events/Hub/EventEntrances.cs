using Events;

namespace PlayerData;

/// <summary>The events that players can enter. Each adds its own in a part of this class.</summary>
public sealed partial class EventEntrances : Registry<EventEntrance>
{
    public static IReadOnlyList<EventEntrance> All => Singleton.Of<EventEntrances>().Entries;
}
