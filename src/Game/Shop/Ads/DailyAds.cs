namespace Ads;

/// <summary>
/// How many ads were watched today for one offer, as a part of a saved collection. <see cref="AdOffer"/> has the rules.
/// </summary>
/// <param name="countKey">The key under which the collection saves <see cref="WatchedCount"/>.</param>
/// <param name="nextTimeKey">The key for <see cref="NextAdTime"/>; null if there is no pause after an ad.</param>
public sealed class DailyAds(string countKey, string? nextTimeKey = null)
{
    /// <summary>How many ads were watched today.</summary>
    public int WatchedCount { get; set; }

    /// <summary>When the next ad can be watched.</summary>
    public DateTime NextAdTime { get; set; } = TimeConstant.TimeBase;

    /// <summary>Resets the values for a new day.</summary>
    public void Reset() => (WatchedCount, NextAdTime) = (0, TimeConstant.TimeBase);

    /// <summary>Reads or writes the values as a part of the collection.</summary>
    public void Describe(SavedFields fields)
    {
        WatchedCount = fields.Value(countKey, WatchedCount);
        if (nextTimeKey is not null)
        {
            NextAdTime = fields.Value(nextTimeKey, NextAdTime);
        }
    }
}
