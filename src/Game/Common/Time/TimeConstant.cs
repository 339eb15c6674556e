namespace TimeManager;

/// <summary>Intervals and reference dates for clocks and calendars.</summary>
public static class TimeConstant
{
    /// <summary>Seconds of real time between two calls of <see cref="IUpdateRealTime"/>.</summary>
    public const float TIME_STEP_REAL_TIME = 1;

    /// <summary>Seconds of game time between two calls of <see cref="IUpdateInGameTime"/>.</summary>
    public const float TIME_STEP_IN_GAME = 0.25f;

    /// <summary>Seconds after which the server is asked for the time again.</summary>
    public const float TIME_TO_SYNC = 3600;

    public const long SECONDS_OF_ONE_DAY = 86400;

    /// <summary>The beginning of Unix time. As a saved time it also means never.</summary>
    public static readonly DateTime TimeBase = DateTime.UnixEpoch;

    /// <summary>A date before the game was built: a clock that shows an earlier one is certainly wrong.</summary>
    public static readonly DateTime EarliestValidTime = new(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc);
}
