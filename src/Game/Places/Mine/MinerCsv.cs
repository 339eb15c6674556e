namespace Miner;

/// <summary>A hero who can be recruited in the mine.</summary>
/// <param name="HeroId">The hero.</param>
/// <param name="Cost">The price of each shift, in crystal.</param>
/// <param name="RecruitRequire">How many shifts it takes to recruit the hero.</param>
/// <param name="TimeRecruit">How long a shift takes, in seconds.</param>
public sealed record MinerHeroRecruitCsv(int HeroId, int Cost, int RecruitRequire, float TimeRecruit)
{
    public static MinerHeroRecruitCsv Read(TableRow row) =>
        new(row.Key("hero").Int, row["cost"].Int, row["shifts"].Int, row["seconds"].Float);
}

/// <summary>An item that the mine's market may sell.</summary>
/// <param name="Type">Whether the market always sells the item, or only if it is picked at random.</param>
/// <param name="Rate">The weight with which the item is picked among the random ones.</param>
/// <param name="Cost">The price in crystal.</param>
/// <param name="Reward">What the player gets.</param>
public sealed record MinerMarketItemCsv(MinerMarketItemType Type, float Rate, int Cost, ResourceItem Reward)
{
    public static MinerMarketItemCsv Read(TableRow row) => new(
        row["type"].Enum<MinerMarketItemType>(), row["rate"].Float, row["cost"].Int, ResourceItem.Read(row["reward"]));

    /// <summary>
    /// Returns the item that is sold. If the table asks for a random item, it is picked now, so that the player sees it
    /// before paying.
    /// </summary>
    public ResourceItem GetReward() => Reward.ResourceType == ResourceType.item_random
        ? ResourceService.VerifyOneRandomItem(Reward) with { ResourceBigNumber = Reward.ResourceBigNumber }
        : Reward;
}

/// <summary>A level of the mine.</summary>
/// <param name="Level">The level.</param>
/// <param name="ExpRequire">The experience that it takes from the level before.</param>
/// <param name="RewardQuantity">The crystal in each load.</param>
public sealed record MineIdleConfigCsv(int Level, int ExpRequire, int RewardQuantity)
{
    public static MineIdleConfigCsv Read(TableRow row) => new(row.Key("level").Int, row["exp"].Int, row["crystal"].Int);
}

/// <summary>The general settings of the mine.</summary>
/// <param name="MaxTimePlayFree">How many loads of crystal are free each day.</param>
/// <param name="MaxTimePlayByAd">How many more loads can be collected each day by watching ads.</param>
/// <param name="ExpMineReceived">The experience that the mine gets with each load.</param>
/// <param name="CrystalBundleQuantity">The crystal in a bundle that is sold for money.</param>
/// <param name="PackBonus">The bonuses of the mine's special pack.</param>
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

/// <summary>The permanent bonuses of the mine's special pack.</summary>
/// <param name="NumberRefresh">How often the player can refill the market each day.</param>
/// <param name="IdleRewardsBonus">The share of crystal that is added to each load.</param>
/// <param name="ReduceHeroRecruitingSpeed">The factor for the number of shifts that it takes to recruit a hero.</param>
/// <param name="TimePlayFreeBonus">How many more loads of crystal are free each day.</param>
public sealed record MineSpecialPackBonus(
    int NumberRefresh, float IdleRewardsBonus, float ReduceHeroRecruitingSpeed, int TimePlayFreeBonus);
