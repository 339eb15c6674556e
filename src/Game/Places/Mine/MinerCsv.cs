namespace Miner;

/// <summary>Somebody who can be dug out.</summary>
/// <param name="HeroId">The hero.</param>
/// <param name="Cost">The crystal for each shift.</param>
/// <param name="RecruitRequire">How many shifts it takes.</param>
/// <param name="TimeRecruit">The seconds that one of them takes.</param>
public sealed record MinerHeroRecruitCsv(int HeroId, int Cost, int RecruitRequire, float TimeRecruit)
{
    public static MinerHeroRecruitCsv Read(TableRow row) =>
        new(row.Key("hero").Int, row["cost"].Int, row["shifts"].Int, row["seconds"].Float);
}

/// <summary>Goods of the market.</summary>
/// <param name="Type">Whether they are always there.</param>
/// <param name="Rate">How often they are drawn among those that are not.</param>
/// <param name="Cost">Their price in crystal.</param>
/// <param name="Reward">What the player gets.</param>
public sealed record MinerMarketItemCsv(MinerMarketItemType Type, float Rate, int Cost, ResourceItem Reward)
{
    public static MinerMarketItemCsv Read(TableRow row) => new(
        row["type"].Enum<MinerMarketItemType>(), row["rate"].Float, row["cost"].Int, ResourceItem.Read(row["reward"]));

    /// <summary>What is sold this time: chance decides now, so that the player sees it before paying.</summary>
    public ResourceItem GetReward() => Reward.ResourceType == ResourceType.item_random
        ? ResourceService.VerifyOneRandomItem(Reward) with { ResourceBigNumber = Reward.ResourceBigNumber }
        : Reward;
}

/// <summary>A level of the mine.</summary>
/// <param name="Level">The level.</param>
/// <param name="ExpRequire">The experience that leads to it from the one before.</param>
/// <param name="RewardQuantity">The crystal in each load.</param>
public sealed record MineIdleConfigCsv(int Level, int ExpRequire, int RewardQuantity)
{
    public static MineIdleConfigCsv Read(TableRow row) => new(row.Key("level").Int, row["exp"].Int, row["crystal"].Int);
}

/// <summary>What there is only one of.</summary>
/// <param name="MaxTimePlayFree">The free loads a day.</param>
/// <param name="MaxTimePlayByAd">The loads a day that take an ad.</param>
/// <param name="ExpMineReceived">The experience for each load.</param>
/// <param name="CrystalBundleQuantity">The crystal in a bundle that is sold for money.</param>
/// <param name="PackBonus">What the mine's own pack adds.</param>
public sealed record MineCommonCsv(
    int MaxTimePlayFree, int MaxTimePlayByAd, int ExpMineReceived, int CrystalBundleQuantity, MineSpecialPackBonus PackBonus)
{
    public static MineCommonCsv Read(TableRow row) => new(
        row["free_loads"].Int,
        row["ad_loads"].Int,
        row["exp_a_load"].Int,
        row["bundle_crystal"].Int,
        new MineSpecialPackBonus(
            row["pack_new_goods"].Int, row["pack_crystal"].Float, row["pack_shifts"].Float, row["pack_free_loads"].Int));
}

/// <summary>What the mine's own pack adds, for good.</summary>
/// <param name="NumberRefresh">How often a day the market can be filled anew.</param>
/// <param name="IdleRewardsBonus">So much more crystal in each load, as a share.</param>
/// <param name="ReduceHeroRecruitingSpeed">The share of the shifts that is left.</param>
/// <param name="TimePlayFreeBonus">So many more free loads a day.</param>
public sealed record MineSpecialPackBonus(
    int NumberRefresh, float IdleRewardsBonus, float ReduceHeroRecruitingSpeed, int TimePlayFreeBonus);
