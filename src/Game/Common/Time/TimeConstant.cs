namespace TimeManager;

/// <summary>What clocks and calendars count by.</summary>
public static class TimeConstant
{
    /// <summary>Seconds between two ticks of real time.</summary>
    public const float TIME_STEP_REAL_TIME = 1;

    /// <summary>Scaled seconds that have to gather before a tick of the game's time.</summary>
    public const float TIME_STEP_IN_GAME = 0.25f;

    /// <summary>Seconds after which the server is asked for the time again.</summary>
    public const float TIME_TO_SYNC = 3600;

    public const long SECONDS_OF_ONE_DAY = 86400;

    /// <summary>Where Unix time begins. In saved times it also stands for never.</summary>
    public static readonly DateTime TimeBase = DateTime.UnixEpoch;

    /// <summary>The game was built after this: a clock that says less is certainly wrong.</summary>
    public static readonly DateTime BeforeTheGame = new(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc);
}
