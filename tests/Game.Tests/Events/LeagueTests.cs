using EventAngryGiant;
using Events;
using Gameplay;
using Gameplay.Mode;
using Gameplay.Mode.Message;
using PubSub.Scope;
using ServerAdminDatabase;

namespace Game.Tests.Events;

public sealed class LeagueTests : IDisposable
{
    private readonly Stage device = new();
    private readonly EventTime schedule = new()
    {
        EventType = EventType.event_angry_giant,
        FirstSeason = new DateTime(2026, 5, 4, 0, 0, 0, DateTimeKind.Utc),
        SeasonDuration = 7 * 86400,
        Interval = 7 * 86400,
    };

    private readonly EventAngryGiantService league;

    public LeagueTests()
    {
        device.Begin("en");
        schedule.CalculateEventTime();
        PlayerService.EventService.SetEventTimes(new Dictionary<EventType, EventTime> { [EventType.event_angry_giant] = schedule });
        league = PlayerService.EventService.EventAngryGiantService;
    }

    private static PlayerEventAngryGiantCollection Mine =>
        Singleton.Of<PlayerSaveLoadService>().EventAngryGiantCollection.SnapshotFromDevice!;

    public void Dispose() => device.Dispose();

    /// <summary>
    /// The last season played is paid once and changes the rank. Each season missed since costs one more rank.
    /// </summary>
    [Theory]
    [InlineData(EventAngryGiantRankType.gold, 100_000, 1, 1, EventAngryGiantRankType.diamond)]
    [InlineData(EventAngryGiantRankType.gold, 100_000, 3, 1, EventAngryGiantRankType.silver)]
    [InlineData(EventAngryGiantRankType.diamond, 100_000, 1, 1, EventAngryGiantRankType.diamond)]
    [InlineData(EventAngryGiantRankType.bronze, 0, 3, 10, EventAngryGiantRankType.tin)]
    [InlineData(EventAngryGiantRankType.tin, 0, 1, 10, EventAngryGiantRankType.tin)]
    public void A_seasons_end_is_told_and_paid_once(
        EventAngryGiantRankType rank, int trophies, int weeks, int place, EventAngryGiantRankType next)
    {
        Assert.Equal(0, league.OnEnterEventCalculate().LogicCode);
        league.CheatSetRankAndLevel(rank, 9);
        league.CheatSetTrophy(trophies);
        league.CheatReRollBotTrophy();
        device.Sleep(TimeSpan.FromDays(7 * weeks));
        device.Seconds(2);

        var end = league.OnEnterEventCalculate();
        Assert.Equal(
            (LogicCode.EVENT_ANGRY_GIANT_SEASON_ENDED, place, rank, next), (end.LogicCode, end.RankNumber, end.OldRank, end.NewRank));
        var candy = PlayerService.MoneyService.GetMoney(MoneyType.candy).GetValueInInteger();
        Assert.Equal(end.Rewards[0].ResourceBigNumber.GetValueInInteger(), candy);
        Assert.Equal((next, 1, 0, 9), (league.Rank, league.BattleLevel, league.Trophy, Mine.BotPlayers.Count));
        Assert.Equal(0, league.OnEnterEventCalculate().LogicCode);
        Assert.Equal(candy, PlayerService.MoneyService.GetMoney(MoneyType.candy).GetValueInInteger());
    }

    /// <summary>The season ends on time, even while its window is open or a fight is going on.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Monday_is_told_wherever_the_player_is(bool isWindowOpen)
    {
        EventAngryGiantService.Enter();
        device.Until(() => UIController.Modals.Count == 1, 3);
        league.CheatSetTrophy(100_000);
        if (!isWindowOpen)
        {
            device.Finish(UIService.CloseAllModalsAsync());
        }

        device.Sleep(TimeSpan.FromDays(7));
        device.Seconds(3);
        if (!isWindowOpen)
        {
            Assert.Equal(EventAngryGiantRankType.tin, league.Rank);
            league.OnBattleEnd(isWon: true);
            device.Finish(EventAngryGiantService.Return());
        }

        Assert.Equal((EventAngryGiantRankType.bronze, 0), (league.Rank, league.Trophy));
        device.Tap("Next season");
        device.Until(() => device.Texts().Any(static label => label.Text == "Bronze"), 3);
        Assert.Equal(1, UIController.Modals.Count);
    }

    [Fact]
    public void Neighbours_have_names_of_their_own_and_grow_from_day_to_day()
    {
        league.OnEnterEventCalculate();
        Assert.Equal(9, Mine.BotPlayers.Select(static bot => bot.BotName).Distinct().Count());
        var sums = new List<int>();
        for (var day = 0.5f; day < 7; day++)
        {
            var ranking = Mine.GetAllPlayerRanking(day, 7);
            Assert.Equal(Enumerable.Range(1, 10), ranking.Select(static one => one.RankNumber));
            Assert.True(ranking[^1].IsPlayer);
            sums.Add(ranking.Sum(static one => one.CurrentTrophy));
        }

        Assert.Equal(sums.Order(), sums);
        Assert.Equal(Mine.BotPlayers.Sum(static bot => bot.TotalTrophy), sums[^1]);
    }

    /// <summary>A fight costs a key and pays candy, half as much again for owners of the season seat.</summary>
    [Theory]
    [InlineData(true, false, 2, 20)]
    [InlineData(false, false, 1, 10)]
    [InlineData(true, true, 2, 30)]
    public void A_fight_pays_once(bool isWon, bool hasSeat, int level, int candy)
    {
        league.OnEnterEventCalculate();
        if (hasSeat)
        {
            Assert.True(league.OnPurchaseSpecialPack());
            Assert.False(league.OnPurchaseSpecialPack());
        }

        var keys = PlayerService.MoneyService.GetMoney(MoneyType.event_angry_giant_key).GetValueInInteger();
        Assert.Equal(hasSeat ? 7 : 5, keys);
        league.OnBattleEnd(isWon);
        Assert.Equal((keys - 1, candy), (PlayerService.MoneyService.GetMoney(MoneyType.event_angry_giant_key).GetValueInInteger(),
            PlayerService.MoneyService.GetMoney(MoneyType.candy).GetValueInInteger()));
        Assert.Equal((level, 5), (league.BattleLevel, league.Trophy));
        Assert.Equal(0, PlayerService.MoneyService.GetMoney(MoneyType.trophy).GetValueInInteger());
    }

    [Fact]
    public void The_shop_sells_each_thing_once_and_refreshes_once_for_nothing()
    {
        league.OnEnterEventCalculate();
        Assert.Equal(LogicCode.NOT_ENOUGH_RESOURCES, league.OnShopDailyItemPurchase(3).LogicCode);
        PlayerService.MoneyService.AddMoney(MoneyType.candy, 5000);
        Assert.Equal(LogicCode.SUCCESS, league.OnBuyHero().LogicCode);
        Assert.Equal(0, PlayerService.MoneyService.GetMoney(MoneyType.candy).GetValueInInteger());
        PlayerService.MoneyService.AddMoney(MoneyType.candy, 9999);
        Assert.NotEqual(LogicCode.SUCCESS, league.OnBuyHero().LogicCode);
        Assert.Equal(LogicCode.SUCCESS, league.OnShopDailyItemPurchase(3).LogicCode);
        Assert.Equal(LogicCode.EVENT_ANGRY_GIANT_SHOP_ITEM_DAILY_ALREADY_SOLD, league.OnShopDailyItemPurchase(3).LogicCode);
        Assert.Equal(LogicCode.EVENT_ANGRY_GIANT_SHOP_ITEM_DAILY_NOT_HAVE, league.OnShopDailyItemPurchase(10).LogicCode);

        Assert.Equal(RefreshShopType.Free, league.GetRefreshShopType());
        league.OnShopRefreshDailyItems(static result => Assert.Equal(0, result.LogicCode));
        Assert.Equal(RefreshShopType.Ad, league.GetRefreshShopType());
        Assert.DoesNotContain(league.ShopItems, static item => item.IsSold);

        // The season seat adds as many free refreshes as its card says.
        league.OnPurchaseSpecialPack();
        for (var i = 0; i < league.Config.BonusRefreshShop; i++)
        {
            Assert.Equal(RefreshShopType.Free, league.GetRefreshShopType());
            league.OnShopRefreshDailyItems(static result => Assert.Equal(0, result.LogicCode));
        }

        Assert.Equal(RefreshShopType.Ad, league.GetRefreshShopType());
    }

    /// <summary>Whether the fight is won or lost, it is paid, and the campaign goes on.</summary>
    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 1)]
    public void A_fight_leads_back_to_the_campaign(bool isStrong, int level)
    {
        league.OnEnterEventCalculate();
        var modes = Singleton.Of<GameplayModeController>();
        device.Wait(modes.OpenGameplayModeAsync(GameplayMode.campaign));
        PlayerService.PlayerStatsService.IsCheatMaxDamage = isStrong;
        PlayerService.PlayerStatsService.CheatStatLevel(Character.StatType.health, isStrong ? 9000 : 1);
        device.Wait(modes.OpenGameplayModeAsync(GameplayMode.event_angry_giant));
        device.Until(() => ManagerModeBase.Instance is { GameplayMode: GameplayMode.campaign }, 90);
        Assert.Equal(level, league.BattleLevel);
        Assert.Equal(4, PlayerService.MoneyService.GetMoney(MoneyType.event_angry_giant_key).GetValueInInteger());
    }

    [Fact]
    public void Whoever_listens_to_the_fight_hears_that_its_time_is_up()
    {
        league.OnEnterEventCalculate();
        var late = 0;
        WorldMessenger.Sub<AngryGiantScope, DungeonRunOutOfTimeMessage>(_ => late++);
        device.Wait(Singleton.Of<GameplayModeController>().OpenGameplayModeAsync(GameplayMode.event_angry_giant));
        device.Until(static () => ManagerModeBase.Instance!.Countdown.IsRunning, 10);
        ManagerModeBase.Instance!.Player!.SetImmortal(true);
        device.Until(() => late > 0, 90);
        Assert.Equal(1, late);
    }
}
