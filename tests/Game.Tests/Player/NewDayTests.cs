using Ads;
using Player;
using PlayerData.Message;
using Shop;
using TimeManager;

namespace Game.Tests.Player;

public sealed class NewDayTests : IDisposable
{
    private readonly TestHost device = new();

    public NewDayTests()
    {
        device.StartAsNewPlayer("en");
        _ = SingleBehaviour.Of<TimeUpdateService>();
        UseLimits();
    }

    private static HeroService Heroes => PlayerService.HeroService;

    private static PlayerShop DailyPack => PlayerService.ShopService.GetShopLimitedPacks()
        .First(static pack => pack.PackData!.ResetType == ShopResetType.daily);

    public void Dispose() => device.Dispose();

    [Fact]
    public void Limits_are_reset_at_midnight_and_after_choosing_a_save_of_the_day_before()
    {
        device.RunSeconds(2);
        Assert.Equal((1, 1), UsedLimits);
        device.Sleep(TimeService.GetTimeRemainEndOfDay);
        device.RunSeconds(2);
        Assert.Equal((0, 0), UsedLimits);

        UseLimits();
        WorldMessenger.Pub(default(SelectSnapshotFinish));
        Assert.Equal((1, 1), UsedLimits);

        var yesterdaysSave = new PlayerHeroCollection { TimeRefresh = { Start = TimeService.TodayMidnight.AddDays(-1) } };
        yesterdaysSave.Ads.WatchedCount = 3;
        Singleton.Of<PlayerSaveLoadService>().HeroCollection.SaveData(yesterdaysSave);
        WorldMessenger.Pub(default(SelectSnapshotFinish));
        Assert.Equal((0, 1), UsedLimits);
    }

    [Theory]
    [InlineData(7)]
    [InlineData(400 * 24)]
    public void Correcting_a_clock_that_was_ahead_restores_the_limits_of_the_day(int hoursAhead)
    {
        device.Sleep(TimeSpan.FromHours(8));
        TimeService.CheatTime = hoursAhead * 3600;
        device.RunSeconds(2);
        Assert.Equal((0, 0), UsedLimits);
        UseLimits();

        TimeService.CheatTime = 0;
        device.RunSeconds(2);
        Assert.Equal((1, 1), UsedLimits);
        device.Sleep(TimeService.GetTimeRemainEndOfDay);
        device.RunSeconds(2);
        Assert.Equal((0, 0), UsedLimits);
    }

    [Fact]
    public void Reset_date_in_the_future_is_corrected_to_today()
    {
        var saveFromFuture = new PlayerHeroCollection { TimeRefresh = { Start = new DateTime(2999, 1, 1, 0, 0, 0, DateTimeKind.Utc) } };
        saveFromFuture.Ads.WatchedCount = 1;
        var heroSaves = Singleton.Of<PlayerSaveLoadService>().HeroCollection;
        heroSaves.SaveData(saveFromFuture);
        WorldMessenger.Pub(default(SelectSnapshotFinish));
        Assert.Equal((1, TimeService.TodayMidnight), (UsedLimits.Ads, heroSaves.SnapshotFromDevice!.TimeRefresh.Start));
    }

    [Fact]
    public void Wait_for_an_ad_is_never_longer_than_its_cooldown()
    {
        var ads = new DailyAds("count", "next");
        var offer = new AdOffer(() => ads, static () => 3, static () => { }) { Cooldown = TimeSpan.FromMinutes(10), TooSoonCode = 77 };
        TimeService.CheatTime = 7 * 3600;
        offer.CountWatchedAd();
        TimeService.CheatTime = 0;
        Assert.Equal((TimeSpan.FromMinutes(10), 77, 2), (offer.RemainingCooldown, offer.CheckCanWatch().LogicCode, offer.AdsLeft));
        device.Sleep(TimeSpan.FromMinutes(4));
        Assert.Equal(TimeSpan.FromMinutes(6), offer.RemainingCooldown);
        device.Sleep(TimeSpan.FromMinutes(6));
        Assert.True(offer.CanWatch);
    }

    private static (int Ads, int Packs) UsedLimits => (Heroes.Ads.DailyLimit - Heroes.Ads.AdsLeft, DailyPack.NumberBought);

    private static void UseLimits()
    {
        Heroes.Ads.CountWatchedAd();
        DailyPack.NumberBought++;
    }
}
