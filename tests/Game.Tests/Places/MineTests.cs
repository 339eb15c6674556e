using IAP;
using Miner;
using Notification;
using Player;
using PubSub.Scope;
using TimeManager;
using Tutorial;
using Tutorial.Message;

namespace Game.Tests.Places;

public sealed class MineTests : IDisposable
{
    private const int HeroGalessa = 107;
    private const int HeroLampert = 110;

    private readonly TestHost host = new();

    public MineTests()
    {
        host.StartAsNewPlayer("en");
        PlayerService.QuestService.CheatMainQuest(80);
        Singleton.Of<Ads.AdsService>().OnAddNewRemoveAd(-1);
        _ = SingleBehaviour.Of<TimeUpdateService>();
    }

    private static MinerService Mine => PlayerService.MinerService;

    private static HeroService Heroes => PlayerService.HeroService;

    private static int Crystal => PlayerService.MoneyService.GetMoney(MoneyType.crystal).GetValueInInteger();

    private static PlayerMinerCollection SavedData => Singleton.Of<PlayerSaveLoadService>().MinerCollection.SnapshotFromDevice!;

    public void Dispose() => host.Dispose();

    [Fact]
    public void Two_free_crystal_loads_and_one_for_an_ad_raise_the_mine_level()
    {
        foreach (var (crystal, nextLoad) in
            new[] { (30, PlayMineType.Free), (60, PlayMineType.Ad), (90, PlayMineType.None), (90, PlayMineType.None) })
        {
            Mine.ClaimIdleReward(static _ => { });
            Assert.Equal((crystal, nextLoad), (Crystal, Mine.GetPlayMineType()));
        }

        Assert.Equal((2, ShowNotificationType.none), (Mine.MineLevel, Mine.GetNotification()));
        PassMidnight();
        Mine.ClaimIdleReward(static _ => { });
        Assert.Equal((121, ShowNotificationType.dot), (Crystal, Mine.GetNotification()));
    }

    [Fact]
    public void A_new_mine_level_keeps_the_excess_experience()
    {
        Mine.ClaimIdleReward(static _ => { });
        SavedData.MineLevelExp = 4;
        Mine.ClaimIdleReward(static _ => { });
        Assert.Equal((2, 2), (Mine.MineLevel, SavedData.MineLevelExp));
    }

    [Fact]
    public void A_hero_can_be_claimed_after_ten_shifts_one_at_a_time()
    {
        AddCrystal(3000);
        for (var shift = 1; shift <= 10; shift++)
        {
            Assert.Equal(LogicCode.SUCCESS, Mine.OnRecruitHero(HeroGalessa).LogicCode);
            Assert.Equal(LogicCode.MINER_HAVE_HERO_RECRUITING, Mine.OnRecruitHero(HeroLampert).LogicCode);
            Assert.Equal(LogicCode.MINER_HERO_CAN_NOT_CLAIM_YET, Mine.OnClaimRecruitHero(HeroGalessa).LogicCode);
            Assert.Equal(3000 - (shift * 300), Crystal);
            host.Now = host.Now.AddHours(8);
            host.RunSeconds(2);
            Assert.Equal(shift, Mine.GetPlayerHeroRecruit(HeroGalessa).HeroRecruitNumber);
        }

        Assert.Equal(LogicCode.SUCCESS, Mine.OnClaimRecruitHero(HeroGalessa).LogicCode);
        Assert.Equal(LogicCode.SUCCESS, Heroes.OnEquipHero(HeroGalessa).LogicCode);
        AddCrystal(300);
        Assert.Equal((LogicCode.MINER_HERO_CAN_NOT_RECRUIT, 300), (Mine.OnRecruitHero(HeroGalessa).LogicCode, Crystal));
        Assert.Equal((LogicCode.MINER_HERO_RECRUIT_NOT_HAVE_DATA, LogicCode.NOT_ENOUGH_RESOURCES),
            (Mine.OnRecruitHero(101).LogicCode, Mine.OnRecruitHero(HeroLampert).LogicCode));
    }

    /// <summary>
    /// If the player gets a hero elsewhere, that hero's shift ends, and the mine can recruit the next one.
    /// </summary>
    [Fact]
    public void A_hero_who_was_found_elsewhere_needs_no_more_shifts()
    {
        AddCrystal(2000);
        Mine.OnRecruitHero(HeroGalessa);
        Heroes.OnEarnNewHero(HeroGalessa);
        Heroes.OnEarnNewHero(HeroLampert);
        Assert.Equal((MinerHeroRecruitState.done, MinerHeroRecruitState.done),
            (Mine.GetPlayerHeroRecruit(HeroGalessa).HeroRecruitState, Mine.GetPlayerHeroRecruit(HeroLampert).HeroRecruitState));
        Assert.Equal((LogicCode.MINER_HERO_CAN_NOT_RECRUIT, 1700), (Mine.OnRecruitHero(HeroLampert).LogicCode, Crystal));
    }

    [Fact]
    public void A_shift_that_began_with_a_wrong_clock_takes_no_longer_than_others()
    {
        AddCrystal(300);
        TimeService.CheatTime = 400 * 24 * 3600;
        Mine.OnRecruitHero(HeroGalessa);
        TimeService.CheatTime = 0;
        host.RunSeconds(2);
        Assert.InRange((Mine.GetPlayerHeroRecruit(HeroGalessa).HeroRecruitTimeFinish - TimeService.CurrentTime).TotalHours, 7.9, 8);
    }

    [Fact]
    public void Midnight_refills_the_market_but_does_not_end_a_shift()
    {
        AddCrystal(1000);
        Mine.OnRecruitHero(HeroGalessa);
        Assert.Equal((9, 2), (Mine.GetMarketItems().Count, Mine.Heroes.Count));
        Assert.All(Mine.GetMarketItems(), static item => Assert.True(ResourceService.CanAdd(item.ItemSelling) &&
            item.ItemSelling.ResourceType != ResourceType.item_random));
        var gems = PlayerService.MoneyService.GetMoney(MoneyType.gem);
        Assert.Equal(LogicCode.SUCCESS, Mine.OnMarketItemPurchase(0).LogicCode);
        Assert.Equal((660, 60), (Crystal, (PlayerService.MoneyService.GetMoney(MoneyType.gem) - gems).GetValueInInteger()));
        Assert.Equal((LogicCode.MINER_MARKET_ITEM_ALREADY_SOLD, LogicCode.MINER_MARKET_ITEM_NOT_HAVE),
            (Mine.OnMarketItemPurchase(0).LogicCode, Mine.OnMarketItemPurchase(9).LogicCode));
        Assert.Equal(LogicCode.MINER_MARKET_ITEM_PACK_IS_NOT_PURCHASED_YET, Mine.OnMarketItemRefresh().LogicCode);

        host.Now = host.Now.Date.AddDays(1).AddHours(-1);
        host.RunSeconds(2);
        Mine.OnRecruitHero(HeroLampert);
        host.Now = host.Now.AddHours(2);
        host.RunSeconds(2);
        Assert.Equal(9, Mine.GetMarketItems().Count(static item => !item.IsSold));
        Assert.Equal(MinerHeroRecruitState.recruiting, Mine.GetPlayerHeroRecruit(HeroLampert).HeroRecruitState);
    }

    [Fact]
    public void The_special_pack_gives_its_bonuses_and_can_be_bought_only_once()
    {
        AddCrystal(2400);
        for (var shift = 0; shift < 8; shift++)
        {
            Mine.OnRecruitHero(HeroGalessa);
            host.Now = host.Now.AddHours(8);
            host.RunSeconds(2);
        }

        Assert.Equal(LogicCode.SUCCESS, PlayerService.ShopService.CanPurchase("mine").LogicCode);
        Assert.True(Singleton.Of<IAPService>().GiftCodeIAPPack("mine"));
        Assert.Equal(MinerHeroRecruitState.done_not_claim, Mine.GetPlayerHeroRecruit(HeroGalessa).HeroRecruitState);
        Assert.Equal((3, 45), (Mine.MaxTimePlayFree(), Mine.GetMineIdleReward(1)));
        Mine.ClaimIdleReward(static _ => { });
        Assert.Equal(45, Crystal);
        Assert.Equal([0, 0, LogicCode.MINER_MARKET_ITEM_REFRESH_IS_MAX_NUMBER],
            Enumerable.Range(0, 3).Select(static _ => Mine.OnMarketItemRefresh().LogicCode));
        Assert.Equal(LogicCode.SHOP_PACK_BUY_REACH_LIMITED_NUMBER, PlayerService.ShopService.CanPurchase("mine").LogicCode);
        Assert.False(Singleton.Of<IAPService>().GiftCodeIAPPack("mine"));
    }

    /// <summary>
    /// The game doesn't use the areas of the mine, but keeps what older versions have saved about them.
    /// </summary>
    [Fact]
    public void Saved_mine_data_is_the_same_after_writing_and_reading()
    {
        Mine.ClaimIdleReward(static _ => { });
        Mine.GetMarketItems();
        SavedData.PlayerMinerAreas[3] = new PlayerMinerArea { Id = 3, MaxLevel = 7 };
        SavedData.CurrentAreaProcess = new PlayerMinerArea { Id = 3, MaxLevel = 5 };
        var bytes = SavedFields.Write(SavedData, forDevice: true);
        var loadedData = SavedFields.Read<PlayerMinerCollection>(Platform.DocumentJson.Read(bytes));
        Assert.Equal(bytes, SavedFields.Write(loadedData, forDevice: true));
        Assert.Equal((7, 5), (loadedData.PlayerMinerAreas[3].MaxLevel, loadedData.CurrentAreaProcess!.MaxLevel));
    }

    [Fact]
    public void The_tutorial_points_to_the_claim_button_and_then_explains_the_market()
    {
        var isDone = false;
        WorldMessenger.Sub<TutorialScope, TutorialMineCompleteMessage>(() => isDone = true);
        host.RunUntilEnded(UIService.ShowActivityHubMainMenu());
        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_mine));
        var view = (ModalMine)UIController.Modals.Current!;
        view.ShowTutorial();
        host.RunSeconds(1);
        host.Click("Click to go on");
        host.RunSeconds(1);
        Assert.True(TutorialHand.IsPointing(view));
        host.Click("Unload");
        host.RunSeconds(1);
        Assert.Equal((false, false, 30), (TutorialHand.IsPointing(view), isDone, Crystal));
        host.Click("Click to go on");
        host.RunSeconds(1);
        Assert.True(isDone);
    }

    private static void AddCrystal(int crystal) => PlayerService.MoneyService.AddMoney(MoneyType.crystal, crystal);

    private void PassMidnight()
    {
        host.Now = host.Now.AddDays(1);
        host.RunSeconds(2);
    }
}
