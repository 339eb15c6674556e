using Events;
using Tracking;

namespace EventFruit;

/// <summary>The fruit event around New Year. Its fruit hold twice as much.</summary>
public sealed class EventNewYearService()
    : EventFruitService(EventType.event_new_year, EarnSource.event_new_year);
