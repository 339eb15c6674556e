using EventAngryGiant;
using EventFruit;
using EventLetter;
using EventLogin;
using Events.Message;
using ServerAdminDatabase;

namespace Events;

/// <summary>Keeps the schedules of all seasonal events, and gives access to their services.</summary>
public sealed class EventService
{
    // For how many seconds the list of events waits for the schedules from the cloud.
    private const float ScheduleTimeout = 10;

    private IReadOnlyDictionary<EventType, EventTime> eventTimes = new Dictionary<EventType, EventTime>();

    public EventService()
    {
        // The schedules have to be up to date before the events themselves handle the new day.
        WorldMessenger.Sub<NewDayMessage>(UpdateSeasons, SubscriberPriority.EventSchedules);
        WorldMessenger.Sub<ClockSetBackMessage>(UpdateSeasons, SubscriberPriority.EventSchedules);
    }

    public EventAngryGiantService EventAngryGiantService => Singleton.Of<EventAngryGiantService>();

    public EventLetterService EventLetterService => Singleton.Of<EventLetterService>();

    public EventLoginService EventLoginService => Singleton.Of<EventLoginService>();

    public EventSummonService EventSummonService => Singleton.Of<EventSummonService>();

    public EventNewYearService EventNewYearService => Singleton.Of<EventNewYearService>();

    /// <summary>Creates the service of the letter event, so that its seasons begin. Called by the main screen.</summary>
    public void Initialize() => _ = EventLetterService;

    /// <summary>Replaces all schedules.</summary>
    public void SetEventTimes(IReadOnlyDictionary<EventType, EventTime> times)
    {
        eventTimes = times;
        WorldMessenger.Pub(default(EventTimesMessage));
    }

    /// <summary>Returns the schedule of an event, or null if it is unknown.</summary>
    public EventTime? GetEventTime(EventType type) => eventTimes.GetValueOrDefault(type);

    public bool IsEventOpen(EventType type) => GetEventTime(type) is { } time && SeasonHelper.IsOpen(time);

    /// <summary>Returns the schedules of all events that run now.</summary>
    public IReadOnlyList<EventTime> GetEventTimesInActive() => [.. eventTimes.Values.Where(SeasonHelper.IsOpen)];

    /// <summary>
    /// Like <see cref="GetEventTimesInActive"/>, but asks the cloud first if there is no schedule yet. If
    /// that fails, there are no events.
    /// </summary>
    public async Task<IReadOnlyList<EventTime>> GetActiveEventTimes()
    {
        if (eventTimes.Count == 0)
        {
            var request = Singleton.Of<ServerAdminLoadService>().OnOnlineLoadData(false);
            request.Forget();
            await request.EndsWithin(ScheduleTimeout);
        }

        return GetEventTimesInActive();
    }

    /// <summary>Begins new seasons of these events today, and stops all other events, for developers.</summary>
    public void CheatSeasons(int days, params IEnumerable<EventType> types) => SetEventTimes(types.ToDictionary(
        static type => type,
        type =>
        {
            var time = new EventTime
            {
                EventType = type,
                FirstSeason = TimeService.TodayMidnight,
                SeasonDuration = days * TimeConstant.SECONDS_OF_ONE_DAY,
                Interval = days * TimeConstant.SECONDS_OF_ONE_DAY,
            };
            time.CalculateEventTime();
            return time;
        }));

    private void UpdateSeasons()
    {
        foreach (var time in eventTimes.Values)
        {
            time.CalculateEventTime();
        }
    }
}
