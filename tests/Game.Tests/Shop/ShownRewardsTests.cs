using Ads;
using IAP;
using Player;
using TimeManager;
using WorldLand;

namespace Game.Tests.Shop;

/// <summary>Tests that every player gets exactly the rewards that an offer or a gift shows.</summary>
public sealed class ShownRewardsTests : IDisposable
{
    // Permanent benefits without an amount. The tests of the ring dungeon, mini game, mine and Angry Giant event cover
    // them.
    private static readonly ResourceType[] UncountableTypes =
    [
        ResourceType.membership_quick_explore, ResourceType.membership_sweep_dungeon, ResourceType.membership_ring_dungeon_bonus,
        ResourceType.mine_pack_refresh, ResourceType.ultimate_guardian_pack_item_2, ResourceType.ultimate_guardian_pack_item_3,
    ];

    private readonly TestHost host = new();
    private readonly int initialMineReward;

    public ShownRewardsTests()
    {
        host.StartAsNewPlayer("en");
        host.Wait(PlayerService.InitializeServices());
        PlayerService.QuestService.CheatMainQuest(150);
        PlayerService.BattlePassService.OnEnterBattlePassCalculate();
        initialMineReward = Mine.GetMineIdleReward(1);
    }

    /// <summary>Kinds of players to whom the same offer may give different rewards.</summary>
    public static TheoryData<string> PlayerKinds => ["new here", "a member", "without ads", "has all heroes"];

    private static Miner.MinerService Mine => PlayerService.MinerService;

    private static WorldLandService Lands => PlayerService.WorldLandService;

    public void Dispose() => host.Dispose();

    [Theory]
    [MemberData(nameof(PlayerKinds))]
    public void Every_product_gives_the_rewards_on_its_card(string playerKind)
    {
        PreparePlayer(playerKind);
        var premiumPacks = PlayerService.BattlePassService.GetPremiumPacks();
        Assert.Empty(Singleton.Of<IAPService>().Products.GetAllProducts().Select(static product => product.GameProductId)
            .SelectMany(product => FindMissing(
                product,
                PlayerService.ShopService.GetPack(product)?.PackData!.GetRewards() ??
                    premiumPacks.Single(pack => pack.GameProductId == product).Rewards,
                () => Assert.True(Singleton.Of<IAPService>().GiftCodeIAPPack(product), product))));
    }

    [Theory]
    [MemberData(nameof(PlayerKinds))]
    public void Every_gift_gives_the_rewards_that_were_shown(string playerKind)
    {
        PreparePlayer(playerKind);
        var (shop, sevenDayLogin, battlePass, membership, ads) = (PlayerService.ShopService, PlayerService.SevenDayLoginService,
            PlayerService.BattlePassService, PlayerService.MembershipService, Singleton.Of<AdsService>());
        var missingRewards = new List<string>();
        Check("first purchase", [MakeHero(shop.GetHeroIdFirstPurchase())], () => shop.ClaimFirstPurchase());
        if (!ads.IsClaimFirstAdBonus())
        {
            Check("first ads", [MakeHero(ads.GetFirstAdBonusCsv.HeroId)], () => ads.ClaimFirstAdBonus());
        }

        if (membership.IsInActiveTime())
        {
            Check("a member's gift", membership.GetDailyBonusRewards(), () => membership.OnClaimDailyBonus());
        }

        // The player can also choose the hero of the seventh gift for the battle pass, and gets it there first.
        battlePass.CheatPremium();
        battlePass.OnChangeHero(sevenDayLogin.GetDays()[^1].Reward.ResourceId);
        Check("the battle pass", [battlePass.GetResourceItem(battlePass.GetBattlePassRewardOfCurrentSeason()[0], isPremium: true)],
            () => battlePass.OnClaimBattlePassReward(1, isPremium: true));
        for (var day = 0; day < 7; day++)
        {
            Check($"day {day + 1}", [sevenDayLogin.GetDays()[day].Reward], () => Assert.NotEmpty(sevenDayLogin.CheckIn()));
            host.Sleep(TimeSpan.FromDays(1));
            host.RunSeconds(1);
        }

        Assert.Empty(missingRewards);

        void Check(string name, IReadOnlyList<ResourceItem> shownRewards, Action claim) =>
            missingRewards.AddRange(FindMissing(name, shownRewards, claim));
    }

    private static ResourceItem MakeHero(int id) => new(ResourceType.hero, id, 1);

    private static void PreparePlayer(string playerKind)
    {
        switch (playerKind)
        {
            case "a member":
                PlayerService.MembershipService.CheatDays(30);
                break;
            case "without ads":
                Singleton.Of<AdsService>().OnAddNewRemoveAd(30);
                break;
            case "has all heroes":
                foreach (var hero in PlayerService.HeroService.HeroConfigData.GetAllHeroesDetails())
                {
                    PlayerService.HeroService.OnEarnNewHero(hero.Id);
                }

                break;
        }
    }

    /// <summary>Claims an offer, and returns which of the shown rewards the player did not get in full.</summary>
    private List<string> FindMissing(string name, IEnumerable<ResourceItem> shownRewards, Action claim)
    {
        var expectedRewards = shownRewards.Where(static item => !UncountableTypes.Contains(item.ResourceType)).Select(GetExpected)
            .GroupBy(static reward => reward.Item)
            .Select(group => (Item: group.Key, Amount: group.Sum(static reward => reward.Amount), Before: GetOwnedAmount(group.Key)))
            .ToArray();
        claim();
        return
        [
            .. expectedRewards.Where(reward => !IsReceived(GetOwnedAmount(reward.Item) - reward.Before, reward.Amount))
                .Select(reward =>
                    $"{name}: expected {reward.Amount} {reward.Item}, received {GetOwnedAmount(reward.Item) - reward.Before}"),
        ];

        // The content of a chest is not shown before, so any gain is right.
        static bool IsReceived(double received, double amount) => double.IsNaN(amount)
            ? received > 0
            : Math.Abs(received - amount) < 0.01 || (double.IsInfinity(amount) && received == amount);
    }

    /// <summary>
    /// Returns what a reward on a card means for this player, and its amount: NaN if any amount is right.
    /// </summary>
    private static (ResourceItem Item, double Amount) GetExpected(ResourceItem item)
    {
        var amount = item.ResourceBigNumber.GetValueInDouble();
        var singleItem = item with { ResourceBigNumber = BigNumber.One };
        var bonusAmount = Singleton.Of<PackBonusTexts>().Entries.Find(entry => entry.Type == item.ResourceType)?.Amount();
        return item.ResourceType switch
        {
            ResourceType.hero when PlayerService.HeroService.IsHeroOwned(item.ResourceId) => GetExpected(HeroService.DuplicateHeroGems),
            ResourceType.gacha_chest => (singleItem, double.NaN),
            ResourceType.remove_ads or ResourceType.auto_booster when amount <= 0 => (singleItem, double.PositiveInfinity),
            ResourceType.membership_daily_reward => (singleItem, PlayerService.MembershipService.DaysPerPurchase),

            // These benefits give something each day, and the share of the first day comes at once.
            ResourceType.zodiac_pack_daily_observation => (Money(MoneyType.zodiac_ticket), bonusAmount!.Value),
            ResourceType.ultimate_guardian_pack_item_1 => (Money(MoneyType.event_angry_giant_key), bonusAmount!.Value),
            _ => (singleItem, bonusAmount ?? amount),
        };

        static ResourceItem Money(MoneyType type) => new(ResourceType.money, (int)type, BigNumber.One);
    }

    /// <summary>Returns how much of something the player has.</summary>
    private double GetOwnedAmount(ResourceItem item) => item.ResourceType switch
    {
        ResourceType.money => PlayerService.MoneyService.GetMoney((MoneyType)item.ResourceId).GetValueInDouble(),
        ResourceType.hero => PlayerService.HeroService.IsHeroOwned(item.ResourceId) ? 1 : 0,
        ResourceType.gacha_chest or ResourceType.item_random => ResourceKinds.All
            .Where(static kind => kind.GetRarityData is not null)
            .Sum(static kind => kind.GetRarityData!().Values.SelectMany(static ids => ids)
                .Sum(id => ResourceService.GetRemainValue(kind.ResourceType, id))),
        ResourceType.remove_ads => Singleton.Of<AdsService>().GetRemoveAdRemainTime() is >= 0 and var left
            ? TimeSpan.FromSeconds(left).DaysLeft()
            : double.PositiveInfinity,
        ResourceType.auto_booster => PlayerService.BoosterService.GetAutoBoosterRemainTime() < 0 ? double.PositiveInfinity : 0,
        ResourceType.membership_daily_reward => PlayerService.MembershipService.GetTimeRemain().DaysLeft(),
        ResourceType.world_pack_increase_idle_reward =>
            100 * (Lands.CalculateIdleSoulOfLandPerRound(1, 0, 101, haveBonusAds: false) / Lands.Config.GetLandData(1)!.IdleSoulBase),
        ResourceType.world_pack_larger_storage =>
            100 * Lands.GetMaxStorage(BigNumber.One).GetValueInDouble() / WorldLandConstant.MAX_STORAGE_ROUND,
        ResourceType.mine_pack_increase_time_claim => Mine.MaxTimePlayFree(),
        ResourceType.mine_pack_increase_crystal => 100.0 * Mine.GetMineIdleReward(1) / initialMineReward,
        ResourceType.mine_pack_increase_hero_recruiting =>
            Mine.Heroes.Average(static hero => 100 - (100.0 * Mine.RecruitRequire(hero) / hero.RecruitRequire)),
        _ => double.NaN,
    };
}
