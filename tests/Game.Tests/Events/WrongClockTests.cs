using Ads;
using EventAngryGiant;
using EventFruit;
using Events;
using Gacha;
using Membership;
using Money.Message;
using Quest;

namespace Game.Tests.Events;

/// <summary>Tests that a clock which is wrong for a while does not change the progress of a season.</summary>
public sealed class WrongClockTests : IDisposable
{
    private readonly Stage stage = new();

    private static EventService Hub => PlayerService.EventService;

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(7 * 24)]
    [InlineData(365 * 24)]
    [InlineData(-24)]
    [InlineData(-365 * 24 * 11)]
    public void The_season_goes_on_when_the_clock_is_right_again(int hours)
    {
        stage.Begin("en");
        Hub.CheatSeasons(7, EventType.event_summon, EventType.event_login, EventType.event_letter);
        foreach (var type in new[] { EventType.event_summon, EventType.event_login, EventType.event_letter })
        {
            // With an early first season, there are seasons before the current one.
            Hub.GetEventTime(type)!.FirstSeason = stage.Now.Date.AddDays(-7 * 600);
        }

        var garden = Hub.EventSummonService;
        Assert.True(Hub.EventLoginService.CanCheckInLogin());
        Summon(1190);
        Go(hours);
        Summon(3);
        Go(-hours);
        Assert.Equal((1190, 1), (garden.TotalSummon, Hub.EventLoginService.LoggedDayNumber));

        // The same is true after saving and loading.
        var saved = SavedFields.Write(
            Singleton.Of<PlayerEventSaveLoadService>().GetSnapshot<PlayerEventFruitCollection>(EventType.event_summon)!,
            forDevice: true);
        Assert.Equal(1190, SavedFields.Read<PlayerEventFruitCollection>(Platform.DocumentJson.Read(saved)).TotalSummon);
        Summon(10);
        Assert.Equal(1200, garden.TotalSummon);
    }

    [Theory]
    [InlineData(7 * 24)]
    [InlineData(14 * 24)]
    [InlineData(-7 * 24)]
    public void The_league_goes_on_when_the_clock_is_right_again_and_pays_its_end_once(int hours)
    {
        var payments = 0;
        WorldMessenger.Sub<MoneyEarnMessage>(earned => payments += earned.Type == MoneyType.candy ? 1 : 0);
        stage.Begin("en");
        Hub.CheatSeasons(7, EventType.event_angry_giant);
        Hub.GetEventTime(EventType.event_angry_giant)!.FirstSeason = stage.Now.Date.AddDays(-70);
        var league = Hub.EventAngryGiantService;
        league.OnEnterEventCalculate();
        league.CheatSetRankAndLevel(EventAngryGiantRankType.gold, 9);
        league.CheatSetTrophy(500);
        Go(hours);
        league.OnEnterEventCalculate();
        Go(-hours);
        Assert.Equal(0, league.OnEnterEventCalculate().LogicCode);
        Assert.Equal((EventAngryGiantRankType.gold, 9, 500), (league.Rank, league.BattleLevel, league.Trophy));
        Go(7 * 24);
        league.OnEnterEventCalculate();
        Assert.Equal(1, payments);
    }

    /// <summary>
    /// Saves of the first versions hold when the player entered the league, not when its season began.
    /// </summary>
    [Fact]
    public void The_league_of_an_old_save_goes_on()
    {
        stage.Begin("en");
        var read = SavedFields.Read<PlayerEventAngryGiantCollection>(
            new Dictionary<string, object?> { ["season"] = new DateTime(2026, 5, 6, 15, 0, 0, DateTimeKind.Utc), ["trophy"] = 70L });
        Assert.Equal((new DateTime(2026, 5, 4), 70), (read.SeasonStartTime, read.Trophy));
    }

    /// <summary>
    /// Older saves hold when something began and how long it lasts, in place of the days that are left.
    /// </summary>
    [Fact]
    public void The_days_of_an_old_save_go_on()
    {
        var (week, noon) = (7 * 86400L, stage.Now.AddDays(-2));
        var member = Read<PlayerMembershipCollection>(new() { ["membership_active_time"] = noon, ["membership_duration"] = week });
        Assert.Equal(5, member.Days.Left.TotalDays, 0.01);
        var ads = Read<PlayerAdsCollection>(new() { ["remove_ad_active_time"] = noon, ["remove_ad_duration"] = -1L });
        Assert.Equal(AdConstant.INFINITY_DURATION, ads.GetRemainTime());
        var quest = new Dictionary<string, object?> { ["quest_id"] = 3L, ["quest_progress"] = 7L };
        var quests = Read<PlayerQuestCollection>(new()
        {
            ["time_refresh_daily_quest"] = stage.Now.Date,
            ["daily_quest"] = new Dictionary<string, object?> { ["3"] = quest },
        });
        Assert.False(quests.TimeRefreshDailyQuest.TryBegin(1));
        Assert.Equal(7, quests.DailyQuests[3].QuestProgress);
        var garden = Read<PlayerEventFruitCollection>(new() { ["time_refresh"] = stage.Now.Date, ["number_summon_in_day"] = 9L });
        Assert.Equal(9, garden.Today.NumberSummonInDay);

        static T Read<T>(Dictionary<string, object?> saved)
            where T : ISaved, new() => SavedFields.Read<T>(saved);
    }

    [Theory]
    [InlineData(20 * 24)]
    [InlineData(-15 * 24)]
    [InlineData(-365 * 24 * 11)]
    public void The_pass_and_the_diary_go_on_when_the_clock_is_right_again(int hours)
    {
        PlayerService.QuestService.CheatMainQuest(60);
        var pass = PlayerService.BattlePassService;
        PlayerService.DiaryService.FirstInitEvent();
        pass.OnEnterBattlePassCalculate();
        pass.CheatLevelBp(7);
        pass.OnPurchaseBattlePassPremiumPack("battle_pass");
        Go(12 * 24);
        Go(hours);
        Restart();
        Go(-hours);
        Assert.Equal((7, true), (pass.GetLevel(), pass.IsUnlockPremium()));
        Assert.Equal(18, pass.GetRemainTimeToEndSeason().TotalDays, 0.6);
        Assert.Equal(12, PlayerService.DiaryService.GetDayIndex());
        Assert.Equal(18, PlayerService.DiaryService.GetTimeRemain().TotalDays, 0.6);
    }

    private static void Restart()
    {
        var saves = Singleton.Of<PlayerSaveLoadService>();
        saves.BattlePassCollection.SaveData(Again(saves.BattlePassCollection.SnapshotFromDevice!));
        saves.DiaryCollection.SaveData(Again(saves.DiaryCollection.SnapshotFromDevice!));
        WorldMessenger.Pub(default(PlayerData.Message.SelectSnapshotFinish));

        static T Again<T>(T saved)
            where T : ISaved, new() => SavedFields.Read<T>(Platform.DocumentJson.Read(SavedFields.Write(saved, forDevice: true)));
    }

    private static void Summon(int number) => WorldMessenger.Pub(new GachaMessage(GachaType.pet, number));

    private void Go(int hours)
    {
        stage.Now = stage.Now.AddHours(hours);
        stage.Seconds(2);
    }
}
