using System.Globalization;

namespace TimeManager;

/// <summary>Converts times to numbers and texts.</summary>
public static class TimeExtension
{
    /// <summary>
    /// Returns whole Unix seconds, plus the delta. A time that is not marked as UTC counts as local time.
    /// </summary>
    public static long TimeInSeconds(this DateTime time, long delta = 0) =>
        new DateTimeOffset(time.ToUniversalTime()).ToUnixTimeSeconds() + delta;

    /// <summary>
    /// Returns whole Unix milliseconds, plus the delta. A time that is not marked as UTC counts as local time.
    /// </summary>
    public static long TimeInMilliseconds(this DateTime time, long delta = 0) =>
        new DateTimeOffset(time.ToUniversalTime()).ToUnixTimeMilliseconds() + delta;

    /// <summary>
    /// Returns a time in the player's time zone. The player may have travelled since the game was started.
    /// </summary>
    public static DateTime ToPlayerTime(this DateTime time)
    {
        // .NET remembers the time zone in which the program was started.
        TimeZoneInfo.ClearCachedData();
        return time.ToLocalTime();
    }

    /// <summary>
    /// A countdown, such as 03:04 or 26:03:04. With days it reads "1 d 02:03:04" in the player's language.
    /// </summary>
    public static string ToStringForDisplay(this TimeSpan time, bool showDays = false) => time switch
    {
        { Days: >= 1 } when showDays => string.Create(CultureInfo.InvariantCulture,
            $"{Text(LocalizeConstant.X_D, time.Days)} {time:hh\\:mm\\:ss}"),
        { Days: >= 1 } => string.Create(CultureInfo.InvariantCulture, $"{(time.Days * 24) + time.Hours}:{time:mm\\:ss}"),
        { Hours: >= 1 } => time.ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture),
        _ => time.ToString(@"mm\:ss", CultureInfo.InvariantCulture),
    };

    /// <summary>Returns how many days are left, rounded up, so that a purchase of 30 days begins with 30.</summary>
    public static int DaysLeft(this TimeSpan time) => (int)Math.Ceiling(Math.Max(time.TotalDays, 0));

    /// <summary>Returns the number of whole days, such as 23 d, or a countdown if less than a day is left.</summary>
    public static string ToShortString(this TimeSpan time) => time.Days >= 1
        ? Text(LocalizeConstant.X_D, time.Days)
        : time.ToStringForDisplay();
}
