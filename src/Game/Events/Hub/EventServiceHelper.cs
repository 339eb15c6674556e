using ServerAdminDatabase;

namespace Events;

/// <summary>
/// Decides whether the player can enter an event, and when a new season begins. The Angry Giant event has rules of its
/// own.
/// </summary>
public static class EventServiceHelper
{
    /// <summary>Returns whether an event can be entered now. Seasons begin only by this call.</summary>
    /// <param name="eventTime">The schedule, if it is known.</param>
    /// <param name="eventStartTime">The start of the season that the player has played last.</param>
    /// <param name="beginSeason">Begins the season with the given start, or continues it.</param>
    public static ResultCode OnCalculateEvent(EventTime? eventTime, DateTime eventStartTime, Action<DateTime> beginSeason)
    {
        var code = CheckSchedule(eventTime);
        if (code == LogicCode.SUCCESS && eventStartTime.Date != eventTime!.StartTime)
        {
            // Without internet the player can't enter, but the season begins, too: progress always counts for the
            // season in which it was made.
            beginSeason(eventTime.StartTime);
        }

        return new ResultCode().WithLogicCode(UtilityGame.CheckInternetConnection() ? code : LogicCode.NEED_CONNECT_INTERNET);
    }

    private static int CheckSchedule(EventTime? eventTime)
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
