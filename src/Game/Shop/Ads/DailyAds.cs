namespace Ads;

/// <summary>
/// How many ads were watched today for one offer, as a part of a saved collection. <see cref="AdOffer"/> has the rules.
/// </summary>
/// <param name="countKey">The key under which the collection saves <see cref="Watched"/>.</param>
/// <param name="nextKey">The key for <see cref="NextTime"/>; null if there is no pause after an ad.</param>
public sealed class DailyAds(string countKey, string? nextKey = null)
{
    /// <summary>How many ads were watched today.</summary>
    public int Watched { get; set; }

    /// <summary>When the next ad can be watched.</summary>
    public DateTime NextTime { get; set; } = TimeConstant.TimeBase;

    /// <summary>Resets the values for a new day.</summary>
    public void Reset() => (Watched, NextTime) = (0, TimeConstant.TimeBase);

    /// <summary>Reads or writes the values as a part of the collection.</summary>
    public void Describe(SavedFields fields)
    {
        Watched = fields.Value(countKey, Watched);
        if (nextKey is not null)
        {
            NextTime = fields.Value(nextKey, NextTime);
        }
    }
}
