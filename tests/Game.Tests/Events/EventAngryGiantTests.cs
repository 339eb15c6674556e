using EventAngryGiant;
using Events;
using Gameplay;
using Gameplay.Mode;
using Gameplay.Mode.Message;
using IAP;
using PubSub.Scope;
using ScreenNavigator;
using ServerAdminDatabase;

namespace Game.Tests.Events;

public sealed class EventAngryGiantTests : IDisposable
{
    private readonly TestHost host = new();
    private readonly EventTime schedule = new()
    {
        EventType = EventType.event_angry_giant,
        FirstSeason = new DateTime(2026, 5, 4, 0, 0, 0, DateTimeKind.Utc),
        SeasonDuration = 7 * 86400,
        Interval = 7 * 86400,
    };

    private readonly EventAngryGiantService service;

    public EventAngryGiantTests()
    {
        host.StartAsNewPlayer("en");
        schedule.CalculateEventTime();
        PlayerService.EventService.SetEventTimes(new Dictionary<EventType, EventTime> { [EventType.event_angry_giant] = schedule });
        service = PlayerService.EventService.EventAngryGiantService;
    }

    private static PlayerEventAngryGiantCollection SavedData =>
        Singleton.Of<PlayerSaveLoadService>().EventAngryGiantCollection.SnapshotFromDevice!;

    public void Dispose() => host.Dispose();

    /// <summary>
    /// The position in the last season that the player has played gives rewards once, and changes the rank. Each season
    /// that was missed since then costs one more rank.
    /// </summary>
    [Theory]
    [InlineData(EventAngryGiantRankType.gold, 100_000, 1, 1, EventAngryGiantRankType.diamond)]
    [InlineData(EventAngryGiantRankType.gold, 100_000, 3, 1, EventAngryGiantRankType.silver)]
    [InlineData(EventAngryGiantRankType.diamond, 100_000, 1, 1, EventAngryGiantRankType.diamond)]
    [InlineData(EventAngryGiantRankType.bronze, 0, 3, 10, EventAngryGiantRankType.tin)]
    [InlineData(EventAngryGiantRankType.tin, 0, 1, 10, EventAngryGiantRankType.tin)]
    public void The_result_of_a_season_is_reported_and_rewarded_once(
        EventAngryGiantRankType rank, int trophies, int weeks, int position, EventAngryGiantRankType newRank)
    {
        Assert.Equal(0, service.OnEnterEventCalculate().LogicCode);
        service.CheatSetRankAndLevel(rank, 9);
        service.CheatSetTrophy(trophies);
        service.CheatReRollBotTrophy();
        host.Sleep(TimeSpan.FromDays(7 * weeks));
        host.RunSeconds(2);

        var result = service.OnEnterEventCalculate();
        Assert.Equal(
            (LogicCode.EVENT_ANGRY_GIANT_SEASON_ENDED, position, rank, newRank),
            (result.LogicCode, result.RankNumber, result.OldRank, result.NewRank));
        var candy = PlayerService.MoneyService.GetMoney(MoneyType.candy).GetValueInInteger();
        Assert.Equal(result.Rewards[0].ResourceBigNumber.GetValueInInteger(), candy);
        Assert.Equal((newRank, 1, 0, 9), (service.Rank, service.BattleLevel, service.Trophy, SavedData.BotPlayers.Count));
        Assert.Equal(0, service.OnEnterEventCalculate().LogicCode);
        Assert.Equal(candy, PlayerService.MoneyService.GetMoney(MoneyType.candy).GetValueInInteger());
    }

    /// <summary>An open modal shows the result at once. After a fight, it is shown when the modal opens again.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_season_that_ends_during_a_fight_or_an_open_modal_shows_its_result(bool isModalOpen)
    {
        EventAngryGiantService.Enter();
        host.RunUntil(() => UIController.Modals.Count == 1, 3);
        service.CheatSetTrophy(100_000);
        if (!isModalOpen)
        {
            host.RunUntilEnded(UIService.CloseAllModalsAsync());
        }

        host.Sleep(TimeSpan.FromDays(7));
        host.RunSeconds(3);
        if (!isModalOpen)
        {
            Assert.Equal(EventAngryGiantRankType.tin, service.Rank);
            service.OnBattleEnd(isWon: true);
            host.RunUntilEnded(EventAngryGiantService.ReopenAfterFight());
        }

        Assert.Equal((EventAngryGiantRankType.bronze, 0), (service.Rank, service.Trophy));
        host.Click("Next season");
        host.RunUntil(() => host.Labels().Any(static label => label.Text == "Bronze"), 3);
        Assert.Equal(1, UIController.Modals.Count);
    }

    [Fact]
    public void Bots_have_different_names_and_gain_trophies_each_day()
    {
        service.OnEnterEventCalculate();
        Assert.Equal(9, SavedData.BotPlayers.Select(static bot => bot.BotName).Distinct().Count());
        var trophySums = new List<int>();
        for (var day = 0.5f; day < 7; day++)
        {
            var ranking = SavedData.GetAllPlayerRanking(day, 7);
            Assert.Equal(Enumerable.Range(1, 10), ranking.Select(static entry => entry.RankNumber));
            Assert.True(ranking[^1].IsPlayer);
            trophySums.Add(ranking.Sum(static entry => entry.CurrentTrophy));
        }

        Assert.Equal(trophySums.Order(), trophySums);
        Assert.Equal(SavedData.BotPlayers.Sum(static bot => bot.TotalTrophy), trophySums[^1]);
    }

    /// <summary>A fight costs a key and gives candy. With the special pack, it gives half as much again.</summary>
    [Theory]
    [InlineData(true, false, 2, 20)]
    [InlineData(false, false, 1, 10)]
    [InlineData(true, true, 2, 30)]
    public void A_fight_costs_a_key_and_gives_candy_and_trophies(bool isWon, bool hasSpecialPack, int level, int candy)
    {
        service.OnEnterEventCalculate();
        if (hasSpecialPack)
        {
            Assert.True(service.OnPurchaseSpecialPack());
            Assert.False(service.OnPurchaseSpecialPack());
        }

        var keys = PlayerService.MoneyService.GetMoney(MoneyType.event_angry_giant_key).GetValueInInteger();
        Assert.Equal(hasSpecialPack ? 7 : 5, keys);
        service.OnBattleEnd(isWon);
        Assert.Equal((keys - 1, candy), (PlayerService.MoneyService.GetMoney(MoneyType.event_angry_giant_key).GetValueInInteger(),
            PlayerService.MoneyService.GetMoney(MoneyType.candy).GetValueInInteger()));
        Assert.Equal((level, 5), (service.BattleLevel, service.Trophy));
        Assert.Equal(0, PlayerService.MoneyService.GetMoney(MoneyType.trophy).GetValueInInteger());
    }

    [Fact]
    public void The_shop_sells_each_item_once_and_has_one_free_refresh()
    {
        service.OnEnterEventCalculate();
        Assert.Equal(LogicCode.NOT_ENOUGH_RESOURCES, service.OnShopDailyItemPurchase(3).LogicCode);
        PlayerService.MoneyService.AddMoney(MoneyType.candy, 5000);
        Assert.Equal(LogicCode.SUCCESS, service.OnBuyHero().LogicCode);
        Assert.Equal(0, PlayerService.MoneyService.GetMoney(MoneyType.candy).GetValueInInteger());
        PlayerService.MoneyService.AddMoney(MoneyType.candy, 9999);
        Assert.NotEqual(LogicCode.SUCCESS, service.OnBuyHero().LogicCode);
        Assert.Equal(LogicCode.SUCCESS, service.OnShopDailyItemPurchase(3).LogicCode);
        Assert.Equal(LogicCode.EVENT_ANGRY_GIANT_SHOP_ITEM_DAILY_ALREADY_SOLD, service.OnShopDailyItemPurchase(3).LogicCode);
        Assert.Equal(LogicCode.EVENT_ANGRY_GIANT_SHOP_ITEM_DAILY_NOT_HAVE, service.OnShopDailyItemPurchase(10).LogicCode);

        Assert.Equal(RefreshShopType.Free, service.GetRefreshShopType());
        service.OnShopRefreshDailyItems(static result => Assert.Equal(0, result.LogicCode));
        Assert.Equal(RefreshShopType.Ad, service.GetRefreshShopType());
        Assert.DoesNotContain(service.ShopItems, static item => item.IsSold);

        // The special pack adds as many free refreshes as its card promises.
        service.OnPurchaseSpecialPack();
        for (var i = 0; i < service.Config.BonusRefreshShop; i++)
        {
            Assert.Equal(RefreshShopType.Free, service.GetRefreshShopType());
            service.OnShopRefreshDailyItems(static result => Assert.Equal(0, result.LogicCode));
        }

        Assert.Equal(RefreshShopType.Ad, service.GetRefreshShopType());
    }

    [Fact]
    public void The_free_refreshes_of_the_special_pack_are_offered_at_once_in_the_open_shop()
    {
        service.OnEnterEventCalculate();
        service.OnShopRefreshDailyItems(static _ => { });
        host.Game.Interface.Add(new SheetContainer()).Show(SheetType.sheet_event_angry_giant_shop, playAnimation: false).Forget();
        host.RunSeconds(1);
        Assert.Contains(host.Nodes(), static node => node is AdsButtonUI);
        Assert.True(Singleton.Of<IAPService>().GiftCodeIAPPack("event_angry_giant"));
        host.RunSeconds(1);
        Assert.DoesNotContain(host.Nodes(), static node => node is AdsButtonUI);
    }

    /// <summary>After a fight the player returns to the campaign, whether the fight was won or lost.</summary>
    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 1)]
    public void After_a_fight_the_player_returns_to_the_campaign(bool isStrong, int level)
    {
        service.OnEnterEventCalculate();
        var modes = Singleton.Of<GameplayModeController>();
        host.Wait(modes.OpenGameplayModeAsync(GameplayMode.campaign));
        PlayerService.PlayerStatsService.IsCheatMaxDamage = isStrong;
        PlayerService.PlayerStatsService.CheatStatLevel(Character.StatType.health, isStrong ? 9000 : 1);
        host.Wait(modes.OpenGameplayModeAsync(GameplayMode.event_angry_giant));
        host.RunUntil(() => ManagerModeBase.Instance is { GameplayMode: GameplayMode.campaign }, 90);
        Assert.Equal(level, service.BattleLevel);
        Assert.Equal(4, PlayerService.MoneyService.GetMoney(MoneyType.event_angry_giant_key).GetValueInInteger());
    }

    /// <summary>The button that wins a fight is for developers, and the countdown has not begun yet.</summary>
    [Fact]
    public void First_frames_of_a_fight_show_neither_the_button_that_wins_it_nor_an_empty_countdown()
    {
        service.OnEnterEventCalculate();
        Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.event_angry_giant);
        Assert.True(host.RunUntil(
            () =>
            {
                Assert.DoesNotContain(host.Labels(), static label => label.Text == "Win");
                var isRunning = ManagerModeBase.Instance is { Countdown.IsRunning: true };
                Assert.True(isRunning || host.Nodes().OfType<UIInGameTimeCount>().All(static countdown => !countdown.Visible));
                return isRunning;
            },
            20));
    }

    [Fact]
    public void Running_out_of_time_in_a_fight_publishes_one_message()
    {
        service.OnEnterEventCalculate();
        var messageCount = 0;
        WorldMessenger.Sub<AngryGiantScope, DungeonRunOutOfTimeMessage>(_ => messageCount++);
        host.Wait(Singleton.Of<GameplayModeController>().OpenGameplayModeAsync(GameplayMode.event_angry_giant));
        host.RunUntil(static () => ManagerModeBase.Instance!.Countdown.IsRunning, 10);
        ManagerModeBase.Instance!.Player!.SetImmortal(true);
        host.RunUntil(() => messageCount > 0, 90);
        Assert.Equal(1, messageCount);
    }
}
