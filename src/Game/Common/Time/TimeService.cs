using Cheat;

namespace TimeManager;

/// <summary>The clock for all rules of the game: the device's, corrected by the game's server, in UTC.</summary>
/// <remarks>A day begins at midnight UTC, regardless of the player's time zone and of daylight saving time.</remarks>
public static class TimeService
{
    private const double MaxCheatSeconds = 100 * 365.25 * TimeConstant.SECONDS_OF_ONE_DAY;

    /// <summary>The seconds by which a developer has moved the clock ahead. Numbers below 0 have no effect.</summary>
    public static double CheatTime
    {
        get => Sync.CheatTime;
        set => Sync.CheatTime = value;
    }

    public static DateTime CurrentTime
    {
        get
        {
            var sync = Sync;
            var offset = sync.ServerTimeDeltaInSeconds + (sync.CheatTime > 0 ? sync.CheatTime : 0);
            return Game.Current.Options.Now().AddMilliseconds(Math.Round(offset * 1000));
        }
    }

    public static DateTime TodayMidnight => CurrentTime.Date;

    public static DateTime NextDayMidNight => TodayMidnight.AddDays(1);

    public static TimeSpan GetTimeRemainEndOfDay => GetNextDayMidNightOfTime(CurrentTime) - CurrentTime;

    private static TimeSyncService Sync => Singleton.Of<TimeSyncService>();

    /// <summary>Moves the clock ahead for a developer, or back, but never behind the true time.</summary>
    public static void AddCheatTime(double seconds)
    {
        if (CheatTime + seconds > MaxCheatSeconds)
        {
            throw new CheatException("The clock cannot be more than a hundred years ahead");
        }

        CheatTime = Math.Max(CheatTime + seconds, 0);
    }

    public static DateTime GetMidNightOfTime(DateTime time) => time.Date;

    public static DateTime GetNextDayMidNightOfTime(DateTime time) => time.Date.AddDays(1);

    public static DateTime GetNextWeekMidNightOfTime(DateTime time) => time.Date.AddDays(7);

    /// <summary>
    /// Whether the clock shows a date before this game was built. Saved times are then not corrected.
    /// </summary>
    public static bool IsClockWrong => CurrentTime < TimeConstant.EarliestValidTime;

    /// <summary>Returns a saved time, or now if it lies in the future because the clock was ahead.</summary>
    public static DateTime ClampToNow(DateTime savedTime) => ClampEnd(savedTime, TimeSpan.Zero);

    /// <summary>
    /// Returns the saved end of a wait, but no later than now plus the longest possible wait, in case the clock was ahead.
    /// </summary>
    public static DateTime ClampEnd(DateTime end, TimeSpan maxWait)
    {
        var latestEnd = CurrentTime + maxWait;
        return end > latestEnd ? latestEnd : end;
    }

    /// <summary>
    /// Returns the value to save for a time that lies too far ahead: as in <see cref="ClampEnd"/>, but unchanged while
    /// the clock is certainly wrong.
    /// </summary>
    public static DateTime CorrectSavedTime(DateTime savedTime, TimeSpan maxWait = default) =>
        IsClockWrong ? savedTime : ClampEnd(savedTime, maxWait);

    /// <summary>Whether a midnight has passed since a saved time.</summary>
    public static bool IsOnNewDay(DateTime lastTimeSave) => lastTimeSave.Date < TodayMidnight;

    /// <summary>Whether seven midnights have passed since a saved time, on whatever day of the week.</summary>
    public static bool IsOnNewWeek(DateTime lastTimeSave) => TodayMidnight - lastTimeSave.Date >= TimeSpan.FromDays(7);

    /// <summary>Asks the server for the time, unless none is configured, there is no network or it is being asked already.</summary>
    public static Task LoadSyncTimeServer() =>
        ApiUtilsConfig.Config.IsSet && Sync.CanUpdateTime && UtilityGame.CheckInternetConnection()
            ? Sync.UpdateDeltaTimeFromServer()
            : Task.CompletedTask;

    /// <summary>
    /// Asks the server again if its last answer is an hour old, or lies in the future because the device's clock was set
    /// back. Does not wait for the answer.
    /// </summary>
    public static void CheckUpdateSyncTimeServer()
    {
        if ((CurrentTime - Sync.LastTimeUpdateTime).TotalSeconds is < 0 or >= TimeConstant.TIME_TO_SYNC)
        {
            LoadSyncTimeServer().Forget();
        }
    }
}
