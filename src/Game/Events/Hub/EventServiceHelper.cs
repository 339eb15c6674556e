using ServerAdminDatabase;

namespace Events;

/// <summary>The gate through which players enter all events.</summary>
public static class EventServiceHelper
{
    /// <summary>Tells whether an event can be entered now, and nothing else begins its seasons.</summary>
    /// <param name="eventTime">Its schedule, if that is known.</param>
    /// <param name="eventStartTime">When the season began that the player has played last.</param>
    /// <param name="beginSeason">Begins another one, given its start. Called once for each season.</param>
    public static ResultCode OnCalculateEvent(EventTime? eventTime, DateTime eventStartTime, Action<DateTime> beginSeason)
    {
        var code = Ask(eventTime);
        if (code == LogicCode.SUCCESS && eventStartTime.Date != eventTime!.StartTime)
        {
            // Also where nobody can enter it: what is won without the internet belongs to the season in which it was won.
            beginSeason(eventTime.StartTime);
        }

        return new ResultCode().WithLogicCode(UtilityGame.CheckInternetConnection() ? code : LogicCode.NEED_CONNECT_INTERNET);
    }

    private static int Ask(EventTime? eventTime)
    {
        if (eventTime is null)
        {
            return LogicCode.EVENT_TIMES_NOT_HAVE_DATA;
        }

        var now = TimeService.CurrentTime;
        return !eventTime.IsActive || now > eventTime.EndTime ? LogicCode.EVENT_NOT_ACTIVE
            : now < eventTime.StartTime ? LogicCode.EVENT_NOT_OPENED_YET
            : LogicCode.SUCCESS;
    }
}
