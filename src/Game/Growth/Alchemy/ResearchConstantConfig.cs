namespace Research;

/// <summary>How gems and ads shorten a research.</summary>
/// <param name="CostPerMinute">The price for each minute that is left, in gems.</param>
/// <param name="TimeWatchAdsPerDay">How many ads a day can shorten a research.</param>
/// <param name="MinutesReduceByWatchAd">By how many minutes an ad shortens a research.</param>
public sealed record ResearchConstantConfig(int CostPerMinute, int TimeWatchAdsPerDay, int MinutesReduceByWatchAd)
{
    public static ResearchConstantConfig Read(TableRow row) =>
        new(row["gems_a_minute"].Int, row["ads_a_day"].Int, row["minutes_an_ad"].Int);
}
