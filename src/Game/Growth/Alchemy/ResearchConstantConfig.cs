namespace Research;

/// <summary>What shortens a research.</summary>
/// <param name="CostPerMinute">The gems for each minute that is left.</param>
/// <param name="TimeWatchAdsPerDay">How many ads a day can shorten a research.</param>
/// <param name="MinutesReduceByWatchAd">The minutes that an ad takes off.</param>
public sealed record ResearchConstantConfig(int CostPerMinute, int TimeWatchAdsPerDay, int MinutesReduceByWatchAd)
{
    public static ResearchConstantConfig Read(TableRow row) =>
        new(row["gems_a_minute"].Int, row["ads_a_day"].Int, row["minutes_an_ad"].Int);
}
