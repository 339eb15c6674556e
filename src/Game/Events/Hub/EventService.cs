using EventAngryGiant;
using EventLetter;
using ServerAdminDatabase;

namespace Events;

/// <summary>Knows which seasonal events run.</summary>
public sealed class EventService
{
    private IReadOnlyDictionary<EventType, EventTime> eventTimes = new Dictionary<EventType, EventTime>();

    public EventAngryGiantService EventAngryGiantService => Singleton.Of<EventAngryGiantService>();

    public EventLetterService EventLetterService => Singleton.Of<EventLetterService>();

    /// <summary>Takes the schedule of the cloud in place of the one before.</summary>
    public void SetEventTimes(IReadOnlyDictionary<EventType, EventTime> times) => eventTimes = times;

    /// <summary>The schedule of an event, or none.</summary>
    public EventTime? GetEventTime(EventType type) => eventTimes.GetValueOrDefault(type);

    public bool IsEventOpen(EventType type) => GetEventTime(type) is { } time && SeasonHelper.IsOpen(time);
}
