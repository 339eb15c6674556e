namespace TimeManager;

/// <summary>Times as numbers.</summary>
public static class TimeExtension
{
    /// <summary>Whole Unix seconds. What is not in UTC counts as the device's own time.</summary>
    public static long TimeInSeconds(this DateTime time, long delta = 0) =>
        new DateTimeOffset(time.ToUniversalTime()).ToUnixTimeSeconds() + delta;
}
