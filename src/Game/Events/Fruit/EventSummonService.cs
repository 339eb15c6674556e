using Events;
using Tracking;

namespace EventFruit;

/// <summary>The summon event: a fruit event that runs every other week.</summary>
public sealed class EventSummonService()
    : EventFruitService(EventType.event_summon, EarnSource.event_summon);
