namespace EventAngryGiant;

/// <summary>The settings of the league.</summary>
/// <param name="BattleDuration">Seconds for a fight.</param>
/// <param name="MaxKeyReset">How many keys the player has at least at the start of each day.</param>
/// <param name="MaxAdReset">How many more keys ads can bring each day.</param>
/// <param name="NumberRefreshShopFree">How often the shop can be refreshed for free each day.</param>
/// <param name="NumberRefreshShopByAd">How often it can be refreshed for an ad each day.</param>
/// <param name="BonusKey">How many keys the league seat adds.</param>
/// <param name="BonusRefreshShop">How many free refreshes the league seat adds.</param>
/// <param name="BonusCandyBattle">By what the league seat multiplies the candy of fights.</param>
/// <param name="HeroId">The hero in the shop.</param>
/// <param name="HeroCost">The price of that hero, in candy.</param>
public sealed record EventAngryGiantConfigCsv(
    float BattleDuration, int MaxKeyReset, int MaxAdReset, int NumberRefreshShopFree, int NumberRefreshShopByAd,
    int BonusKey, int BonusRefreshShop, float BonusCandyBattle, int HeroId, int HeroCost)
{
    public static EventAngryGiantConfigCsv Read(TableRow row) => new(
        row["battle_seconds"].Float, row["keys"].Int, row["ad_keys"].Int, row["refresh_free"].Int, row["refresh_ads"].Int,
        row["pack_keys"].Int, row["pack_refreshes"].Int, row["pack_candy"].Float, row["hero"].Int, row["hero_cost"].Int);
}

/// <summary>The giant on a level of a rank, and what a fight with him pays.</summary>
public sealed record AngryGiantBattleLevelCsv(
    EventAngryGiantRankType RankType, int Level, BigNumber AttackStat, BigNumber HealthStat, int TrophyReward,
    IReadOnlyList<ResourceItem> Rewards)
{
    public static AngryGiantBattleLevelCsv Read(TableRow row) => new(
        row.Key("rank").Enum<EventAngryGiantRankType>(), row.Level("level", first: 0), row["attack"].Value(BigNumber.Parse),
        row["health"].Value(BigNumber.Parse), row["trophies"].Int, row["rewards"].List(ResourceItem.Read));
}

/// <summary>What a place at the end of a season gives.</summary>
public sealed record AngryGiantRankPositionCsv(
    EventAngryGiantRankType RankType, int RankPosition, EventAngryGiantPromotion Promotion, IReadOnlyList<ResourceItem> Rewards)
{
    public static AngryGiantRankPositionCsv Read(TableRow row) => new(
        row.Key("rank").Enum<EventAngryGiantRankType>(), row.Level("place"), row["promotion"].Enum<EventAngryGiantPromotion>(),
        row["rewards"].List(ResourceItem.Read));
}

/// <summary>
/// How often the lazy, the usual and the eager ones among a rank's simulated neighbours fight each day.
/// </summary>
public sealed record AngryGiantRankPlayerCsv(EventAngryGiantRankType RankType, IReadOnlyList<int> PlayTimes)
{
    public static AngryGiantRankPlayerCsv Read(TableRow row) => new(
        row.Key("rank").Enum<EventAngryGiantRankType>(), [row["easy"].Int, row["normal"].Int, row["hard"].Int]);
}

/// <summary>An item that the shop may offer, its price, and the weight with which it is drawn.</summary>
public sealed record AngryGiantShopRewardCsv(int Id, float Rate, int CandyCost, ResourceItem Reward)
{
    public static AngryGiantShopRewardCsv Read(TableRow row) =>
        new(row.Key("id").Int, row["rate"].Float, row["candy"].Int, ResourceItem.Read(row["reward"]));
}
