namespace Events;

/// <summary>A service for one of the events.</summary>
public interface IEventType
{
    EventType GetEventType { get; }
}
