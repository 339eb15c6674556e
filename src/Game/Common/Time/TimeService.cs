using Cheat;

namespace TimeManager;

/// <summary>The only clock of the game's rules: the device's, set right by the game's server. Days are days in UTC.</summary>
public static class TimeService
{
    private const double LongestCheat = 100 * 365.25 * TimeConstant.SECONDS_OF_ONE_DAY;

    /// <summary>Seconds that a developer has added; only a number above 0 counts.</summary>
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

    /// <summary>Lets a developer's clock run ahead by so many seconds more, or back towards the true time.</summary>
    public static void AddCheatTime(double seconds)
    {
        if (CheatTime + seconds > LongestCheat)
        {
            throw new CheatException("No clock runs ahead by more than a hundred years");
        }

        CheatTime = Math.Max(CheatTime + seconds, 0);
    }

    public static DateTime GetMidNightOfTime(DateTime time) => time.Date;

    public static DateTime GetNextDayMidNightOfTime(DateTime time) => time.Date.AddDays(1);

    public static DateTime GetNextWeekMidNightOfTime(DateTime time) => time.Date.AddDays(7);

    /// <summary>Whether the clock names a date before this game was built. What is saved is never set right by it.</summary>
    public static bool IsCertainlyWrong => CurrentTime < TimeConstant.BeforeTheGame;

    /// <summary>A saved moment as it counts: what was stamped while the clock was ahead counts as made now.</summary>
    public static DateTime NotAhead(DateTime stamp) => NotLater(stamp, TimeSpan.Zero);

    /// <summary>The end of a wait as it counts: it takes no longer than this, whatever the clock did.</summary>
    public static DateTime NotLater(DateTime end, TimeSpan longest)
    {
        var latest = CurrentTime + longest;
        return end > latest ? latest : end;
    }

    /// <summary>What is to be saved in place of a moment that lies too far ahead: how it counts, or itself under a wrong date.</summary>
    public static DateTime SetRight(DateTime saved, TimeSpan longest = default) => IsCertainlyWrong ? saved : NotLater(saved, longest);

    /// <summary>Whether a midnight has passed since then.</summary>
    public static bool IsOnNewDay(DateTime lastTimeSave) => lastTimeSave.Date < TodayMidnight;

    /// <summary>Whether seven midnights have passed since then, on whatever day of the week.</summary>
    public static bool IsOnNewWeek(DateTime lastTimeSave) => TodayMidnight - lastTimeSave.Date >= TimeSpan.FromDays(7);

    /// <summary>Asks the server for the time, unless there is no network or it is being asked already.</summary>
    public static Task LoadSyncTimeServer() =>
        ApiUtilsConfig.Config.IsSet && Sync.CanUpdateTime && UtilityGame.CheckInternetConnection()
            ? Sync.UpdateDeltaTimeFromServer()
            : Task.CompletedTask;

    /// <summary>Asks it again when the last answer is an hour old, without waiting.</summary>
    public static void CheckUpdateSyncTimeServer()
    {
        if ((CurrentTime - Sync.LastTimeUpdateTime).TotalSeconds >= TimeConstant.TIME_TO_SYNC)
        {
            LoadSyncTimeServer().Forget();
        }
    }
}
