using AssetLoad;
using IAP;
using PlayerData.Message;
using Shop;

namespace Game.Tests.Shop;

public sealed class ShopTests : IDisposable
{
    // The value of each currency in gems, as the prices of packs assume it.
    private static readonly Dictionary<MoneyType, double> GemValues = new()
    {
        [MoneyType.gem] = 1,
        [MoneyType.relic] = 0.2,
        [MoneyType.exp_shard] = 5,
        [MoneyType.elder_stone] = 15,
        [MoneyType.dungeon_gold_key] = 60,
        [MoneyType.dungeon_relic_key] = 60,
        [MoneyType.dungeon_trait_key] = 60,
        [MoneyType.dungeon_ring_key] = 150,
        [MoneyType.trait_key] = 1.5,
        [MoneyType.ore] = 0.4,
        [MoneyType.mini_game_torch] = 3,
        [MoneyType.mini_game_light_sphere] = 20,
        [MoneyType.mini_game_magic_wand] = 30,
        [MoneyType.event_angry_giant_key] = 30,
        [MoneyType.candy] = 1.5,
        [MoneyType.crystal] = 1.5,
        [MoneyType.zodiac_ticket] = 30,
    };

    private readonly TestHost host = new();

    public ShopTests() => host.StartAsNewPlayer("en");

    private static ShopService Shop => PlayerService.ShopService;

    private static ShopDataConfig Tables => Singleton.Of<LoadResourceService>().LoadCsv<ShopDataConfig>();

    public void Dispose() => host.Dispose();

    [Fact]
    public void The_value_shown_on_a_pack_matches_its_content()
    {
        var products = Singleton.Of<LoadResourceService>().LoadCsv<IAPProductsData>();
        var gemsByPrice = Tables.GemPacks.ToDictionary(
            pack => GetPrice(pack), static pack => pack.Rewards[0].ResourceBigNumber.GetValueInDouble());
        foreach (var pack in Tables.BundlePacks.Concat(Tables.LimitedPacks).Where(static pack => !pack.IsFree))
        {
            var gemValue = pack.Rewards.Sum(item => item.ResourceType switch
            {
                ResourceType.money => GemValues[(MoneyType)item.ResourceId],
                ResourceType.select_hero_in_shop => 15000,
                ResourceType.item_random => item.ResourceId == 5 ? 7000 : 1300,
                _ => throw new InvalidOperationException($"{pack.GameProductId} holds {item}."),
            } * item.ResourceBigNumber.GetValueInDouble());
            Assert.True(
                Math.Abs((gemValue / gemsByPrice[GetPrice(pack)]) - pack.PackProfit) < 0.01,
                $"{pack.GameProductId}: {gemValue / gemsByPrice[GetPrice(pack)]}");
        }

        decimal GetPrice(ShopIAPCsv pack) => products.TryGetProductData(pack.GameProductId, out var product)
            ? product.StorePrice
            : throw new InvalidOperationException($"Nothing pays for {pack.GameProductId}.");
    }

    [Fact]
    public void Daily_and_weekly_packs_can_be_bought_again_after_their_reset()
    {
        PlayerService.QuestService.CheatMainQuest(60);
        var dailyPack = Tables.LimitedPacks.First(static pack => pack is { ResetType: ShopResetType.daily, IsFree: false });
        var weeklyPack = Tables.LimitedPacks.First(static pack => pack.ResetType == ShopResetType.weekly);
        for (var i = 0; i < dailyPack.LimitNumber; i++)
        {
            Assert.True(Shop.OnPurchaseShopLimitedPack(dailyPack.GameProductId));
        }

        Shop.OnPurchaseShopLimitedPack(weeklyPack.GameProductId);
        Assert.Equal((LogicCode.SHOP_PACK_BUY_REACH_LIMITED_NUMBER, LogicCode.SHOP_PACK_BUY_REACH_LIMITED_NUMBER), Codes());
        host.Sleep(TimeSpan.FromDays(1));
        host.RunSeconds(2);
        Assert.Equal((LogicCode.SUCCESS, LogicCode.SHOP_PACK_BUY_REACH_LIMITED_NUMBER), Codes());
        Assert.Equal(
            (0.5, 5.5),
            (Math.Round(Shop.GetRemainTimeToDailyRefresh().TotalDays, 2), Math.Round(Shop.GetRemainTimeToWeeklyRefresh().TotalDays, 2)));
        host.Sleep(TimeSpan.FromDays(6));
        host.RunSeconds(2);
        Assert.Equal((LogicCode.SUCCESS, LogicCode.SUCCESS), Codes());
        Assert.Equal(LogicCode.SHOP_NOT_HAVE_PACK_DATA, Shop.CanPurchaseShopGemPack(dailyPack.GameProductId).LogicCode);

        (int, int) Codes() => (
            Shop.CanPurchaseShopLimitedPack(dailyPack.GameProductId).LogicCode,
            Shop.CanPurchaseShopLimitedPack(weeklyPack.GameProductId).LogicCode);
    }

    [Fact]
    public void The_hero_pack_gives_the_chosen_hero_and_then_offers_the_next_one()
    {
        var heroes = Tables.HeroPackHeroIds;
        Shop.SelectHeroInHeroPack(heroes[1]);
        var pack = Tables.BundlePacks.First(static pack => pack.PackType == PackType.hero);
        Assert.Contains(pack.GetRewards(), reward => reward.ResourceType == ResourceType.hero && reward.ResourceId == heroes[1]);
        Shop.OnPurchaseShopBundles(pack.GameProductId);
        Assert.True(PlayerService.HeroService.IsHeroOwned(heroes[1]));
        Assert.Equal((heroes[0], heroes.Count > 1), (Shop.GetSelectedHeroInHeroPack(), Shop.CanShowHeroPack()));
        Shop.OnPurchaseShopBundles(pack.GameProductId);
        Assert.Equal((-1, false), (Shop.GetSelectedHeroInHeroPack(), Shop.CanShowHeroPack()));
    }

    [Fact]
    public void Random_items_of_a_pack_are_shown_to_the_player()
    {
        Assert.True(Shop.OnPurchaseShopBundles("bundle_mythic"));
        host.RunSeconds(1);
        var shownPictures = host.Nodes().OfType<Picture>().Select(static picture => picture.Key).ToHashSet();
        string[] receivedPictures =
        [
            .. from kind in ResourceKinds.All
               where kind.GetRarityData is not null
               from id in kind.GetRarityData!().Values.SelectMany(static ids => ids)
               where ResourceService.GetRemainValue(kind.ResourceType, id) > 0
               select kind.PictureKey(id),
        ];
        Assert.NotEmpty(receivedPictures);
        Assert.All(receivedPictures, picture => Assert.Contains(picture, shownPictures));
    }

    [Fact]
    public void Packs_of_no_use_to_the_player_are_neither_offered_nor_sold()
    {
        Assert.Equal(["remove_ads_30", "remove_ads"], GetOfferedProducts(PackType.remove_ad));
        Assert.Equal(LogicCode.SUCCESS, Shop.CanPurchase("remove_ads_30").LogicCode);
        Singleton.Of<Ads.AdsService>().OnAddNewRemoveAd(-1);
        Assert.Empty(GetOfferedProducts(PackType.remove_ad));
        Assert.Equal(LogicCode.SHOP_NOT_HAVE_PACK_DATA, Shop.CanPurchaseShopSpecialPack("remove_ads_30").LogicCode);

        foreach (var hero in Tables.HeroPackHeroIds)
        {
            Assert.Equal(["bundle_hero"], GetOfferedProducts(PackType.hero));
            Shop.OnPurchaseShopBundles("bundle_hero");
        }

        Assert.Equal(LogicCode.SHOP_NOT_HAVE_PACK_DATA, Shop.CanPurchase("bundle_hero").LogicCode);

        Assert.Empty(GetOfferedProducts(PackType.relic));
        PlayerService.QuestService.CheatMainQuest(120);
        Assert.Equal(["weekly_relics"], GetOfferedProducts(PackType.relic));
        PlayerService.RelicService.CheatFindAll();
        PlayerService.RelicService.Relics.CheatLevel(100);
        Assert.Empty(GetOfferedProducts(PackType.relic));

        IEnumerable<string> GetOfferedProducts(PackType type) => Shop.GetOffers(type).Select(static pack => pack.PackData!.GameProductId);
    }

    [Fact]
    public void An_event_pack_is_on_sale_only_during_its_sale()
    {
        var pack = Tables.BundlePacks.First(static pack => pack.IsEventPack);
        var saleStart = TimeManager.TimeConstant.TimeBase.AddSeconds(1000);
        var salePack = pack with { StartTime = 1000, Duration = 500 };
        Assert.Equal(
            [false, true, true, false],
            new[] { -1, 0, 499, 500 }.Select(seconds => salePack.IsOnSale(saleStart.AddSeconds(seconds))));
        Assert.False(pack.IsOnSale(saleStart));
    }

    [Fact]
    public void All_packs_are_offered_after_switching_to_another_save()
    {
        Singleton.Of<PlayerSaveLoadService>().ShopCollection.SaveData(new PlayerShopCollection { IsFirstPurchase = true });
        WorldMessenger.Pub(default(SelectSnapshotFinish));
        Assert.True(Shop.IsFirstPurchase());
        Assert.Equal(Tables.SpecialPacks, Shop.GetShopSpecialPacks().Select(static pack => pack.PackData));
    }

    [Fact]
    public void Every_pack_has_a_name() => Assert.All(
        ((IReadOnlyList<ShopIAPCsv>[])[Tables.BundlePacks, Tables.LimitedPacks, Tables.SpecialPacks, Tables.GemPacks])
            .SelectMany(static packs => packs),
        static pack => Assert.DoesNotContain("#", Text(pack.PackName)));
}
