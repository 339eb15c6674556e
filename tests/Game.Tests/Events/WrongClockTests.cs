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
    private readonly TestHost host = new();

    private static EventService EventService => PlayerService.EventService;

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData(7 * 24)]
    [InlineData(365 * 24)]
    [InlineData(-24)]
    [InlineData(-365 * 24 * 11)]
    public void A_season_continues_once_the_clock_is_right_again(int hours)
    {
        host.StartAsNewPlayer("en");
        EventService.CheatSeasons(7, EventType.event_summon, EventType.event_login, EventType.event_letter);
        foreach (var type in new[] { EventType.event_summon, EventType.event_login, EventType.event_letter })
        {
            // With an early first season, there are seasons before the current one.
            EventService.GetEventTime(type)!.FirstSeason = host.Now.Date.AddDays(-7 * 600);
        }

        var summonEvent = EventService.EventSummonService;
        Assert.True(EventService.EventLoginService.CanCheckInLogin());
        Summon(1190);
        MoveClock(hours);
        Summon(3);
        MoveClock(-hours);
        Assert.Equal((1190, 1), (summonEvent.TotalSummon, EventService.EventLoginService.LoggedDayNumber));

        // The same is true after saving and loading.
        var savedData = SavedFields.Write(
            Singleton.Of<PlayerEventSaveLoadService>().GetSnapshot<PlayerEventFruitCollection>(EventType.event_summon)!,
            forDevice: true);
        Assert.Equal(1190, SavedFields.Read<PlayerEventFruitCollection>(Platform.DocumentJson.Read(savedData)).TotalSummon);
        Summon(10);
        Assert.Equal(1200, summonEvent.TotalSummon);
    }

    [Theory]
    [InlineData(7 * 24)]
    [InlineData(14 * 24)]
    [InlineData(-7 * 24)]
    public void An_Angry_Giant_season_continues_once_the_clock_is_right_and_is_rewarded_once(int hours)
    {
        var rewardCount = 0;
        WorldMessenger.Sub<MoneyEarnMessage>(earned => rewardCount += earned.Type == MoneyType.candy ? 1 : 0);
        host.StartAsNewPlayer("en");
        EventService.CheatSeasons(7, EventType.event_angry_giant);
        EventService.GetEventTime(EventType.event_angry_giant)!.FirstSeason = host.Now.Date.AddDays(-70);
        var angryGiant = EventService.EventAngryGiantService;
        angryGiant.OnEnterEventCalculate();
        angryGiant.CheatSetRankAndLevel(EventAngryGiantRankType.gold, 9);
        angryGiant.CheatSetTrophy(500);
        MoveClock(hours);
        angryGiant.OnEnterEventCalculate();
        MoveClock(-hours);
        Assert.Equal(0, angryGiant.OnEnterEventCalculate().LogicCode);
        Assert.Equal((EventAngryGiantRankType.gold, 9, 500), (angryGiant.Rank, angryGiant.BattleLevel, angryGiant.Trophy));
        MoveClock(7 * 24);
        angryGiant.OnEnterEventCalculate();
        Assert.Equal(1, rewardCount);
    }

    /// <summary>
    /// Saves of the first versions contain the time at which the player entered the event, not the start of its season.
    /// </summary>
    [Fact]
    public void The_start_of_an_Angry_Giant_season_is_restored_from_an_old_save()
    {
        host.StartAsNewPlayer("en");
        var collection = SavedFields.Read<PlayerEventAngryGiantCollection>(
            new Dictionary<string, object?> { ["season"] = new DateTime(2026, 5, 6, 15, 0, 0, DateTimeKind.Utc), ["trophy"] = 70L });
        Assert.Equal((new DateTime(2026, 5, 4), 70), (collection.SeasonStartTime, collection.Trophy));
    }

    /// <summary>
    /// Older saves contain the start and the duration of a membership, in place of the days that are left.
    /// </summary>
    [Fact]
    public void Remaining_days_and_daily_progress_are_restored_from_old_saves()
    {
        var (week, noon) = (7 * 86400L, host.Now.AddDays(-2));
        var member = Read<PlayerMembershipCollection>(new() { ["membership_active_time"] = noon, ["membership_duration"] = week });
        Assert.Equal(5, member.PurchasedDays.TimeLeft.TotalDays, 0.01);
        var ads = Read<PlayerAdsCollection>(new() { ["remove_ad_active_time"] = noon, ["remove_ad_duration"] = -1L });
        Assert.Equal(AdConstant.INFINITY_DURATION, ads.GetRemainTime());
        var quest = new Dictionary<string, object?> { ["quest_id"] = 3L, ["quest_progress"] = 7L };
        var quests = Read<PlayerQuestCollection>(new()
        {
            ["time_refresh_daily_quest"] = host.Now.Date,
            ["daily_quest"] = new Dictionary<string, object?> { ["3"] = quest },
        });
        Assert.False(quests.TimeRefreshDailyQuest.TryBeginPeriod(1));
        Assert.Equal(7, quests.DailyQuests[3].QuestProgress);
        var fruitEvent = Read<PlayerEventFruitCollection>(new() { ["time_refresh"] = host.Now.Date, ["number_summon_in_day"] = 9L });
        Assert.Equal(9, fruitEvent.Today.NumberSummonInDay);

        static T Read<T>(Dictionary<string, object?> saved)
            where T : ISaved, new() => SavedFields.Read<T>(saved);
    }

    [Theory]
    [InlineData(20 * 24)]
    [InlineData(-15 * 24)]
    [InlineData(-365 * 24 * 11)]
    public void The_battle_pass_and_the_diary_continue_once_the_clock_is_right_again(int hours)
    {
        PlayerService.QuestService.CheatMainQuest(60);
        var battlePass = PlayerService.BattlePassService;
        PlayerService.DiaryService.FirstInitEvent();
        battlePass.OnEnterBattlePassCalculate();
        battlePass.CheatLevelBp(7);
        battlePass.OnPurchaseBattlePassPremiumPack("battle_pass");
        MoveClock(12 * 24);
        MoveClock(hours);
        SaveAndLoad();
        MoveClock(-hours);
        Assert.Equal((7, true), (battlePass.GetLevel(), battlePass.IsUnlockPremium()));
        Assert.Equal(18, battlePass.GetRemainTimeToEndSeason().TotalDays, 0.6);
        Assert.Equal(12, PlayerService.DiaryService.GetDayIndex());
        Assert.Equal(18, PlayerService.DiaryService.GetTimeRemain().TotalDays, 0.6);
    }

    private static void SaveAndLoad()
    {
        var saves = Singleton.Of<PlayerSaveLoadService>();
        saves.BattlePassCollection.SaveData(WriteAndRead(saves.BattlePassCollection.SnapshotFromDevice!));
        saves.DiaryCollection.SaveData(WriteAndRead(saves.DiaryCollection.SnapshotFromDevice!));
        WorldMessenger.Pub(default(PlayerData.Message.SelectSnapshotFinish));

        static T WriteAndRead<T>(T saved)
            where T : ISaved, new() => SavedFields.Read<T>(Platform.DocumentJson.Read(SavedFields.Write(saved, forDevice: true)));
    }

    private static void Summon(int number) => WorldMessenger.Pub(new GachaMessage(GachaType.pet, number));

    private void MoveClock(int hours)
    {
        host.Now = host.Now.AddHours(hours);
        host.RunSeconds(2);
    }
}
