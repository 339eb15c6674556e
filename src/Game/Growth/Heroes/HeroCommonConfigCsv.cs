namespace Player;

/// <summary>What is the same for all heroes.</summary>
/// <param name="DashDistance">The distance to an enemy from which heroes dash at it, in units of the world.</param>
/// <param name="DashSpeed">How fast they dash, in units of the world in 50 seconds.</param>
/// <param name="MaxNumberWatchAds">How many ads a day give shards of experience.</param>
/// <param name="ExpShardAdRewards">How many shards each gives.</param>
public sealed record HeroCommonConfigCsv(float DashDistance, float DashSpeed, int MaxNumberWatchAds, int ExpShardAdRewards)
{
    public static HeroCommonConfigCsv Read(TableRow row) => new(
        row["dash_distance"].Float, row["dash_speed"].Float, row["ads_a_day"].Int, row["exp_shards_an_ad"].Int);
}
