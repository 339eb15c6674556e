using Ads;
using IAP;
using Player;
using TimeManager;
using WorldLand;

namespace Game.Tests.Shop;

/// <summary>Tests that every player gets exactly what an offer or a gift shows.</summary>
public sealed class PromiseTests : IDisposable
{
    // These cannot be counted, only used, which the tests of the ring dungeon, tower, mine and league do.
    private static readonly ResourceType[] AreUsedUp =
    [
        ResourceType.membership_quick_explore, ResourceType.membership_sweep_dungeon, ResourceType.membership_ring_dungeon_bonus,
        ResourceType.mine_pack_refresh, ResourceType.ultimate_guardian_pack_item_2, ResourceType.ultimate_guardian_pack_item_3,
    ];

    private readonly Stage stage = new();
    private readonly int crystal;

    public PromiseTests()
    {
        stage.Begin("en");
        stage.Wait(PlayerService.InitializeServices());
        PlayerService.QuestService.CheatMainQuest(150);
        PlayerService.BattlePassService.OnEnterBattlePassCalculate();
        crystal = Mine.GetMineIdleReward(1);
    }

    /// <summary>Kinds of players for whom the same offer may mean something else.</summary>
    public static TheoryData<string> Players => ["new here", "a member", "without ads", "has all heroes"];

    private static Miner.MinerService Mine => PlayerService.MinerService;

    private static WorldLandService Lands => PlayerService.WorldLandService;

    public void Dispose() => stage.Dispose();

    [Theory]
    [MemberData(nameof(Players))]
    public void Every_product_gives_what_its_card_says(string player)
    {
        Become(player);
        var pass = PlayerService.BattlePassService.GetPremiumPacks();
        Assert.Empty(Singleton.Of<IAPService>().Products.GetAllProducts().Select(static product => product.GameProductId)
            .SelectMany(product => FindBroken(
                product,
                PlayerService.ShopService.GetPack(product)?.PackData!.GetRewards() ??
                    pass.Single(pack => pack.GameProductId == product).Rewards,
                () => Assert.True(Singleton.Of<IAPService>().GiftCodeIAPPack(product), product))));
    }

    [Theory]
    [MemberData(nameof(Players))]
    public void Every_gift_is_what_was_shown(string player)
    {
        Become(player);
        var (shop, week, pass, member, ads) = (PlayerService.ShopService, PlayerService.SevenDayLoginService,
            PlayerService.BattlePassService, PlayerService.MembershipService, Singleton.Of<AdsService>());
        var broken = new List<string>();
        Take("first purchase", [Hero(shop.GetHeroIdFirstPurchase())], () => shop.ClaimFirstPurchase());
        if (!ads.IsClaimFirstAdBonus())
        {
            Take("first ads", [Hero(ads.GetFirstAdBonusCsv.HeroId)], () => ads.ClaimFirstAdBonus());
        }

        if (member.IsInActiveTime())
        {
            Take("a member's gift", member.GetDailyBonusRewards(), () => member.OnClaimDailyBonus());
        }

        // The player can also choose the hero of the seventh gift for the pass, and gets it there first.
        pass.CheatPremium();
        pass.OnChangeHero(week.GetDays()[^1].Reward.ResourceId);
        Take("the pass", [pass.GetResourceItem(pass.GetBattlePassRewardOfCurrentSeason()[0], isPremium: true)],
            () => pass.OnClaimBattlePassReward(1, isPremium: true));
        for (var day = 0; day < 7; day++)
        {
            Take($"day {day + 1}", [week.GetDays()[day].Reward], () => Assert.NotEmpty(week.CheckIn()));
            stage.Sleep(TimeSpan.FromDays(1));
            stage.Seconds(1);
        }

        Assert.Empty(broken);

        void Take(string name, IReadOnlyList<ResourceItem> shown, Action take) => broken.AddRange(FindBroken(name, shown, take));
    }

    private static ResourceItem Hero(int id) => new(ResourceType.hero, id, 1);

    private static void Become(string player)
    {
        switch (player)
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

    /// <summary>Takes an offer, and returns which of the things that it showed did not come, or not in full.</summary>
    private List<string> FindBroken(string name, IEnumerable<ResourceItem> shown, Action take)
    {
        var promises = shown.Where(static item => !AreUsedUp.Contains(item.ResourceType)).Select(Promise)
            .GroupBy(static promise => promise.What)
            .Select(group => (What: group.Key, Much: group.Sum(static promise => promise.Much), Before: Count(group.Key))).ToArray();
        take();
        return
        [
            .. promises.Where(promise => !IsKept(Count(promise.What) - promise.Before, promise.Much))
                .Select(promise => $"{name}: {promise.Much} {promise.What}, and there came {Count(promise.What) - promise.Before}"),
        ];

        // The content of a chest is not shown before, so any gain is right.
        static bool IsKept(double came, double promised) => double.IsNaN(promised) ? came > 0 : Math.Abs(came - promised) < 0.01 ||
            (double.IsInfinity(promised) && came == promised);
    }

    /// <summary>Returns what a line on a card means for this player, and how much of it.</summary>
    private static (ResourceItem What, double Much) Promise(ResourceItem item)
    {
        var much = item.ResourceBigNumber.GetValueInDouble();
        var what = item with { ResourceBigNumber = BigNumber.One };
        var said = Singleton.Of<PackBonusTexts>().Entries.Find(entry => entry.Type == item.ResourceType)?.Amount();
        return item.ResourceType switch
        {
            ResourceType.hero when PlayerService.HeroService.IsHeroOwned(item.ResourceId) => Promise(HeroService.DuplicateHeroGems),
            ResourceType.gacha_chest => (what, double.NaN),
            ResourceType.remove_ads or ResourceType.auto_booster when much <= 0 => (what, double.PositiveInfinity),
            ResourceType.membership_daily_reward => (what, PlayerService.MembershipService.Days),

            // These give something each day, and the share of the first day comes at once.
            ResourceType.zodiac_pack_daily_observation => (Money(MoneyType.zodiac_ticket), said!.Value),
            ResourceType.ultimate_guardian_pack_item_1 => (Money(MoneyType.event_angry_giant_key), said!.Value),
            _ => (what, said ?? much),
        };

        static ResourceItem Money(MoneyType type) => new(ResourceType.money, (int)type, BigNumber.One);
    }

    /// <summary>Returns how much of something the player has.</summary>
    private double Count(ResourceItem what) => what.ResourceType switch
    {
        ResourceType.money => PlayerService.MoneyService.GetMoney((MoneyType)what.ResourceId).GetValueInDouble(),
        ResourceType.hero => PlayerService.HeroService.IsHeroOwned(what.ResourceId) ? 1 : 0,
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
        ResourceType.mine_pack_increase_crystal => 100.0 * Mine.GetMineIdleReward(1) / crystal,
        ResourceType.mine_pack_increase_hero_recruiting =>
            Mine.Heroes.Average(static hero => 100 - (100.0 * Mine.RecruitRequire(hero) / hero.RecruitRequire)),
        _ => double.NaN,
    };
}
