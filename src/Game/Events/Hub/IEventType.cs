namespace Events;

/// <summary>Serves one of the events.</summary>
public interface IEventType
{
    EventType GetEventType { get; }
}
