using EventAngryGiant;
using EventFruit;
using EventLetter;
using EventLogin;
using Events.Message;
using ServerAdminDatabase;

namespace Events;

/// <summary>Knows which seasonal events run, and is the way to the services of all of them.</summary>
public sealed class EventService
{
    // Seconds that the cloud has to answer while the player waits for the list.
    private const float Patience = 10;

    private IReadOnlyDictionary<EventType, EventTime> eventTimes = new Dictionary<EventType, EventTime>();

    public EventService()
    {
        // Before the events themselves begin their new day.
        WorldMessenger.Sub<NewDayMessage>(Handle, Turn.Schedules);
        WorldMessenger.Sub<ClockSetBackMessage>(Handle, Turn.Schedules);
    }

    public EventAngryGiantService EventAngryGiantService => Singleton.Of<EventAngryGiantService>();

    public EventLetterService EventLetterService => Singleton.Of<EventLetterService>();

    public EventLoginService EventLoginService => Singleton.Of<EventLoginService>();

    public EventSummonService EventSummonService => Singleton.Of<EventSummonService>();

    public EventNewYearService EventNewYearService => Singleton.Of<EventNewYearService>();

    /// <summary>Called by the main screen: from then on letters may fall.</summary>
    public void Initialize() => _ = EventLetterService;

    /// <summary>Takes the schedule of the cloud in place of the one before.</summary>
    public void SetEventTimes(IReadOnlyDictionary<EventType, EventTime> times)
    {
        eventTimes = times;
        WorldMessenger.Pub(default(EventTimesMessage));
    }

    /// <summary>The schedule of an event, or none.</summary>
    public EventTime? GetEventTime(EventType type) => eventTimes.GetValueOrDefault(type);

    public bool IsEventOpen(EventType type) => GetEventTime(type) is { } time && SeasonHelper.IsOpen(time);

    /// <summary>The schedules of all events that run now.</summary>
    public IReadOnlyList<EventTime> GetEventTimesInActive() => [.. eventTimes.Values.Where(SeasonHelper.IsOpen)];

    /// <summary>The same, but asks the cloud first if there is no schedule yet. Whatever fails, there are no events then.</summary>
    public async Task<IReadOnlyList<EventTime>> GetActiveEventTimes()
    {
        if (eventTimes.Count == 0)
        {
            var answer = Singleton.Of<ServerAdminLoadService>().OnOnlineLoadData(false);
            answer.Forget();
            await answer.Within(Patience);
        }

        return GetEventTimesInActive();
    }

    /// <summary>Lets new seasons of these events begin today, for developers. All others rest.</summary>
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

    private void Handle()
    {
        foreach (var time in eventTimes.Values)
        {
            time.CalculateEventTime();
        }
    }
}
