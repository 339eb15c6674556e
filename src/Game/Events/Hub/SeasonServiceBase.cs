using Events.Message;
using ServerAdminDatabase;

namespace Events;

/// <summary>The base class for the services of events in seasons. Each season starts without progress.</summary>
/// <remarks>
/// A season begins with the first call of <see cref="OnCalculateEvent"/> in it. That happens when the service is
/// created, when the schedule is loaded, and at midnight. Also call it before you add progress, so that none is added to
/// a season that is over. Constructors of subclasses end with a call of
/// <see cref="PlayerServiceBase{T}.UpdateDerivedValues"/>.
/// </remarks>
public abstract class SeasonServiceBase<T> : PlayerServiceBase<T>, IEventType
    where T : PlayerSeason<T>, new()
{
    protected SeasonServiceBase(EventType type)
        : base(Singleton.Of<PlayerEventSaveLoadService>().Find<T>(type)!)
    {
        GetEventType = type;
        WorldMessenger.Sub<EventTimesMessage>(UpdateDerivedValues, SubscriberPriority.DerivedValues);
        WorldMessenger.Sub<NewDayMessage>(UpdateDerivedValues, SubscriberPriority.NewData);
        WorldMessenger.Sub<ClockSetBackMessage>(UpdateDerivedValues, SubscriberPriority.NewData);
    }

    public EventType GetEventType { get; }

    /// <summary>Returns the schedule, if it is known.</summary>
    public EventTime? GetEventTime() => PlayerService.EventService.GetEventTime(GetEventType);

    public bool IsOpen() => PlayerService.EventService.IsEventOpen(GetEventType);

    /// <summary>Returns whether the player can enter now, and begins a new season if it is time.</summary>
    public virtual ResultCode OnCalculateEvent() =>
        EventServiceHelper.OnCalculateEvent(
            GetEventTime(), Collection.SeasonStartTime, start => ReplaceCollection(Collection.SwitchTo(start)));

    protected override void UpdateDerivedValues() => OnCalculateEvent();
}
