namespace Ads;

/// <summary>
/// The ads that were watched today for one thing, as a part of a saved collection. <see cref="AdOffer"/> has the rules.
/// </summary>
/// <param name="countKey">The key under which the collection saves how many.</param>
/// <param name="nextKey">The key for the moment of the next one, where there is a pause after each.</param>
public sealed class DailyAds(string countKey, string? nextKey = null)
{
    /// <summary>How many were watched today.</summary>
    public int Watched { get; set; }

    /// <summary>When the next one can be watched.</summary>
    public DateTime Next { get; set; } = TimeConstant.TimeBase;

    /// <summary>Begins a new day.</summary>
    public void Reset() => (Watched, Next) = (0, TimeConstant.TimeBase);

    /// <summary>Saves or reads them among the other values of the collection.</summary>
    public void Describe(SavedFields fields)
    {
        Watched = fields.Value(countKey, Watched);
        if (nextKey is not null)
        {
            Next = fields.Value(nextKey, Next);
        }
    }
}
