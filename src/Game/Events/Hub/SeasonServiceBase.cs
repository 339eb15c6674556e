using Events.Message;
using ServerAdminDatabase;

namespace Events;

/// <summary>The rules of an event that comes in seasons, each of which begins with nothing.</summary>
/// <remarks>
/// A season begins when its gate is first asked in it. That happens at the start, when the schedule comes, and at midnight;
/// who counts something asks too, so that it never counts for a season that is over. The constructor calls
/// <see cref="PlayerServiceBase{T}.Derive"/> last.
/// </remarks>
public abstract class SeasonServiceBase<T> : PlayerServiceBase<T>, IEventType
    where T : PlayerSeason<T>, new()
{
    protected SeasonServiceBase(EventType type)
        : base(Singleton.Of<PlayerEventSaveLoadService>().Find<T>(type)!)
    {
        GetEventType = type;
        WorldMessenger.Sub<EventTimesMessage>(Derive, Turn.Derived);
        WorldMessenger.Sub<NewDayMessage>(Derive, Turn.Data);
        WorldMessenger.Sub<ClockSetBackMessage>(Derive, Turn.Data);
    }

    public EventType GetEventType { get; }

    /// <summary>Its schedule, if that is known.</summary>
    public EventTime? GetEventTime() => PlayerService.EventService.GetEventTime(GetEventType);

    public bool IsOpen() => PlayerService.EventService.IsEventOpen(GetEventType);

    /// <summary>Tells whether the player can enter now.</summary>
    public virtual ResultCode OnCalculateEvent() =>
        EventServiceHelper.OnCalculateEvent(
            GetEventTime(), Collection.SeasonStartTime, start => ChangeTo(Collection.GoTo(start)));

    protected override void Derive() => OnCalculateEvent();
}
