using FirebaseBackend;
using Shop;
using TimeManager;

namespace ServerAdminDatabase;

/// <summary>When a kind of pack is on sale.</summary>
public sealed class BundleTime : IFirestoreDeserialize
{
    public PackType PackType { get; set; }

    /// <summary>Seconds that a sale lasts.</summary>
    public long Duration { get; set; }

    public bool IsLoop { get; set; } = true;

    /// <summary>Seconds from the start of one sale to that of the next.</summary>
    public long Interval { get; set; }

    public DateTime StartTime { get; set; }

    public void Deserialize(IReadOnlyDictionary<string, object?> data)
    {
        PackType = (PackType)FirestoreUtils.ToInt(data, ServerAdminTag.PACK_TYPE);
        Duration = FirestoreUtils.ToLong(data, ServerAdminTag.DURATION);
        IsLoop = FirestoreUtils.ToBool(data, ServerAdminTag.IS_LOOP, true);
        Interval = FirestoreUtils.ToLong(data, ServerAdminTag.INTERVAL);
        StartTime = FirestoreUtils.ToDateTime(data, ServerAdminTag.START_TIME, default);
    }

    /// <summary>Whether a sale is on at a time, and when it began. All in Unix seconds.</summary>
    public bool GetStartTime(long currentTime, out long startTime)
    {
        startTime = SeasonHelper.GetStart(IsLoop, StartTime.TimeInSeconds(), Interval, currentTime);
        return startTime <= currentTime && currentTime < startTime + Duration;
    }
}
