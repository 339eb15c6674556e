namespace WorldLand;

/// <summary>What ads and the pack add to what the lands make.</summary>
/// <param name="MaxPerDay">How many ads there are a day.</param>
/// <param name="TimePerAd">The seconds that each one lasts.</param>
/// <param name="IdleSoulMultiplier">So many times the soul that a land makes by itself is added meanwhile.</param>
/// <param name="PackIdleSoulMultiplier">The same for the pack, for good.</param>
/// <param name="PackMaxStorageMultiplier">With the pack, so many times as much fits on a land.</param>
public sealed record WorldLandAdConfigCsv(
    int MaxPerDay, float TimePerAd, float IdleSoulMultiplier, float PackIdleSoulMultiplier, float PackMaxStorageMultiplier)
{
    /// <summary>How long ads can help at most: those of two days can follow one another.</summary>
    public TimeSpan LongestBonus => TimeSpan.FromSeconds(2 * MaxPerDay * TimePerAd);

    public static WorldLandAdConfigCsv Read(TableRow row) => new(
        row["ads_a_day"].Int, row["seconds_an_ad"].Float, row["ad_soul"].Float, row["pack_soul"].Float, row["pack_room"].Float);
}
