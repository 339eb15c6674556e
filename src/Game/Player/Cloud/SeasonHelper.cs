namespace ServerAdminDatabase;

/// <summary>Calculates the seasons of events that repeat.</summary>
public static class SeasonHelper
{
    public static bool IsOpen(EventTime eventTime)
    {
        var now = TimeService.CurrentTime.TimeInSeconds();
        var firstStart = eventTime.FirstSeason.TimeInSeconds();
        var start = GetSeasonStart(eventTime.IsLoop, firstStart, eventTime.Interval, now);
        return eventTime.IsActive && start <= now && now < start + eventTime.SeasonDuration;
    }

    /// <summary>The start of the current season or, between two seasons, of the last one, rounded down to midnight.</summary>
    public static DateTime GetStartTime(bool isLoop, DateTime firstSeason, long interval)
    {
        var start = GetSeasonStart(isLoop, firstSeason.TimeInSeconds(), interval, TimeService.CurrentTime.TimeInSeconds());
        return TimeConstant.TimeBase.AddSeconds(start).Date;
    }

    /// <summary>
    /// How many seasons have passed since the first began, with the fraction of the running one. Only right if each season
    /// begins when the last one ends.
    /// </summary>
    public static float GetCurrentSeason(DateTime firstSeason, long seasonDuration)
    {
        var elapsedSeconds = (TimeService.CurrentTime - firstSeason).TotalSeconds;
        return elapsedSeconds < 0 || seasonDuration == 0 ? 0 : (float)(elapsedSeconds / seasonDuration);
    }

    public static int GetSeasonDurationByDays(long seasonDuration) =>
        (int)(seasonDuration / TimeConstant.SECONDS_OF_ONE_DAY);

    /// <summary>
    /// The days since the current season began, with a fraction. Only right if each season begins when the last one ends.
    /// </summary>
    public static float GetCurrentDayInCurrentSeason(DateTime firstSeason, long seasonDuration) => seasonDuration == 0
        ? 0
        : (float)((TimeService.CurrentTime - firstSeason).TotalSeconds % seasonDuration) / TimeConstant.SECONDS_OF_ONE_DAY;

    /// <summary>
    /// The start of the current season or, between two seasons, of the last one. Before the first season, a start in the
    /// future. Times are Unix seconds.
    /// </summary>
    internal static long GetSeasonStart(bool isLoop, long firstStart, long interval, long now) =>
        isLoop && interval != 0 ? firstStart + (interval * Math.Abs((now - firstStart) / interval)) : firstStart;
}
