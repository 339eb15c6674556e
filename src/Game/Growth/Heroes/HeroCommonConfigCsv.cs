namespace Player;

/// <summary>The values that are the same for all heroes.</summary>
/// <param name="DashDistance">The distance from which heroes dash at an enemy, in units of the world.</param>
/// <param name="DashSpeed">The speed of the dash, in units of the world per 50 seconds.</param>
/// <param name="MaxNumberWatchAds">How many ads a day give experience shards.</param>
/// <param name="ExpShardAdRewards">How many experience shards each ad gives.</param>
public sealed record HeroCommonConfigCsv(float DashDistance, float DashSpeed, int MaxNumberWatchAds, int ExpShardAdRewards)
{
    public static HeroCommonConfigCsv Read(TableRow row) => new(
        row["dash_distance"].Float, row["dash_speed"].Float, row["ads_a_day"].Int, row["exp_shards_an_ad"].Int);
}
