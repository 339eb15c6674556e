namespace EventAngryGiant;

/// <summary>The settings of the Angry Giant event.</summary>
/// <param name="BattleDuration">The time for a fight, in seconds.</param>
/// <param name="MaxKeyReset">How many keys the player has at least at the start of each day.</param>
/// <param name="MaxAdReset">How many more keys the player can get by watching ads each day.</param>
/// <param name="NumberRefreshShopFree">How often the shop can be refreshed for free each day.</param>
/// <param name="NumberRefreshShopByAd">How often it can be refreshed for an ad each day.</param>
/// <param name="BonusKey">How many keys the special pack adds each day.</param>
/// <param name="BonusRefreshShop">How many free refreshes the special pack adds each day.</param>
/// <param name="BonusCandyBattle">The factor by which the special pack multiplies the candy of fights.</param>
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

/// <summary>The giant on a level of a rank, and the rewards for beating him.</summary>
public sealed record AngryGiantBattleLevelCsv(
    EventAngryGiantRankType RankType, int Level, BigNumber AttackStat, BigNumber HealthStat, int TrophyReward,
    IReadOnlyList<ResourceItem> Rewards)
{
    public static AngryGiantBattleLevelCsv Read(TableRow row) => new(
        row.Key("rank").Enum<EventAngryGiantRankType>(), row.Level("level", first: 0), row["attack"].Value(BigNumber.Parse),
        row["health"].Value(BigNumber.Parse), row["trophies"].Int, row["rewards"].List(ResourceItem.Read));
}

/// <summary>The rewards and the promotion for a position at the end of a season.</summary>
public sealed record AngryGiantRankPositionCsv(
    EventAngryGiantRankType RankType, int RankPosition, EventAngryGiantPromotion Promotion, IReadOnlyList<ResourceItem> Rewards)
{
    public static AngryGiantRankPositionCsv Read(TableRow row) => new(
        row.Key("rank").Enum<EventAngryGiantRankType>(), row.Level("place"), row["promotion"].Enum<EventAngryGiantPromotion>(),
        row["rewards"].List(ResourceItem.Read));
}

/// <summary>
/// How many fights the bots of a rank have each day: one number each for the weak, the normal and the strong ones.
/// </summary>
public sealed record AngryGiantRankPlayerCsv(EventAngryGiantRankType RankType, IReadOnlyList<int> PlayTimes)
{
    public static AngryGiantRankPlayerCsv Read(TableRow row) => new(
        row.Key("rank").Enum<EventAngryGiantRankType>(), [row["easy"].Int, row["normal"].Int, row["hard"].Int]);
}

/// <summary>
/// An item that the event's shop may offer, its price, and the weight with which it is picked at random.
/// </summary>
public sealed record AngryGiantShopRewardCsv(int Id, float Rate, int CandyCost, ResourceItem Reward)
{
    public static AngryGiantShopRewardCsv Read(TableRow row) =>
        new(row.Key("id").Int, row["rate"].Float, row["candy"].Int, ResourceItem.Read(row["reward"]));
}
