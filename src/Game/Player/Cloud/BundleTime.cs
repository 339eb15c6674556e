using Shop;

namespace ServerAdminDatabase;

/// <summary>The times at which packs of one type are on sale.</summary>
public sealed class BundleTime : ISaved
{
    public PackType PackType { get; set; }

    /// <summary>Seconds that a sale lasts.</summary>
    public long Duration { get; set; }

    public bool IsLoop { get; set; } = true;

    /// <summary>Seconds from the start of one sale to that of the next.</summary>
    public long Interval { get; set; }

    public DateTime StartTime { get; set; }

    public void Describe(SavedFields fields)
    {
        PackType = fields.Value(ServerAdminTag.PACK_TYPE, PackType);
        Duration = fields.Value(ServerAdminTag.DURATION, Duration);
        IsLoop = fields.Value(ServerAdminTag.IS_LOOP, IsLoop);
        Interval = fields.Value(ServerAdminTag.INTERVAL, Interval);
        StartTime = fields.Value(ServerAdminTag.START_TIME, StartTime);
    }

    /// <summary>Returns whether a sale is on at this time, and when it began. All times are Unix seconds.</summary>
    public bool GetStartTime(long currentTime, out long startTime)
    {
        startTime = SeasonHelper.GetSeasonStart(IsLoop, StartTime.TimeInSeconds(), Interval, currentTime);
        return startTime <= currentTime && currentTime < startTime + Duration;
    }
}
