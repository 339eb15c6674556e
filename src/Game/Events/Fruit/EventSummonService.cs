using Events;
using Tracking;

namespace EventFruit;

/// <summary>The garden: the fruit event that comes every other week.</summary>
public sealed class EventSummonService()
    : EventFruitService(EventType.event_summon, EarnSource.event_summon);
