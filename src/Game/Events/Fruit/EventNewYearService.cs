using Events;
using Tracking;

namespace EventFruit;

/// <summary>The New Year event: a fruit event whose fruit hold twice as much as those of the summon event.</summary>
public sealed class EventNewYearService()
    : EventFruitService(EventType.event_new_year, EarnSource.event_new_year);
