namespace WorldLand;

/// <summary>How much more soul the lands earn and hold after ads, and with the pack of the world land.</summary>
/// <param name="MaxPerDay">How many ads can be watched each day.</param>
/// <param name="TimePerAd">How long the bonus of one ad lasts, in seconds.</param>
/// <param name="IdleSoulMultiplier">The share of a land's own soul that the bonus adds: 1 doubles it.</param>
/// <param name="PackIdleSoulMultiplier">The share of a land's own soul that the pack adds, permanently.</param>
/// <param name="PackMaxStorageMultiplier">The factor by which a land can hold more soul with the pack.</param>
public sealed record WorldLandAdConfigCsv(
    int MaxPerDay, float TimePerAd, float IdleSoulMultiplier, float PackIdleSoulMultiplier, float PackMaxStorageMultiplier)
{
    /// <summary>
    /// The longest time for which the bonus of ads can last from now: around midnight, the ads of two days add up.
    /// </summary>
    public TimeSpan LongestBonus => TimeSpan.FromSeconds(2 * MaxPerDay * TimePerAd);

    public static WorldLandAdConfigCsv Read(TableRow row) => new(
        row["ads_a_day"].Int, row["seconds_an_ad"].Float, row["ad_soul"].Float, row["pack_soul"].Float, row["pack_room"].Float);
}
