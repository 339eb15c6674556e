namespace TimeManager;

/// <summary>What clocks and calendars count by.</summary>
public static class TimeConstant
{
    /// <summary>Seconds between two ticks of real time.</summary>
    public const float TIME_STEP_REAL_TIME = 1;

    public const long SECONDS_OF_ONE_DAY = 86400;

    /// <summary>Where Unix time begins. In saved times it also stands for never.</summary>
    public static readonly DateTime TimeBase = DateTime.UnixEpoch;
}
