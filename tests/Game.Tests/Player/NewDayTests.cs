using Ads;
using Player;
using PlayerData.Message;
using Shop;
using TimeManager;

namespace Game.Tests.Player;

public sealed class NewDayTests : IDisposable
{
    private readonly Stage device = new();

    public NewDayTests()
    {
        device.Begin("en");
        _ = SingleBehaviour.Of<TimeUpdateService>();
        Watch();
    }

    private static HeroService Heroes => PlayerService.HeroService;

    private static PlayerShop DailyPack => PlayerService.ShopService.GetShopLimitedPacks()
        .First(static pack => pack.PackData!.ResetType == ShopResetType.daily);

    public void Dispose() => device.Dispose();

    [Fact]
    public void Midnight_begins_a_new_day_once_and_so_does_a_save_of_the_day_before()
    {
        device.Seconds(2);
        Assert.Equal((1, 1), Used);
        device.Sleep(TimeService.GetTimeRemainEndOfDay);
        device.Seconds(2);
        Assert.Equal((0, 0), Used);

        Watch();
        WorldMessenger.Pub(default(SelectSnapshotFinish));
        Assert.Equal((1, 1), Used);

        var old = new PlayerHeroCollection { TimeRefresh = { Since = TimeService.TodayMidnight.AddDays(-1) } };
        old.Ads.Watched = 3;
        Singleton.Of<PlayerSaveLoadService>().HeroCollection.SaveData(old);
        WorldMessenger.Pub(default(SelectSnapshotFinish));
        Assert.Equal((0, 1), Used);
    }

    [Theory]
    [InlineData(7)]
    [InlineData(400 * 24)]
    public void A_clock_that_was_ahead_costs_no_day_and_gives_none_back(int hours)
    {
        device.Sleep(TimeSpan.FromHours(8));
        TimeService.CheatTime = hours * 3600;
        device.Seconds(2);
        Assert.Equal((0, 0), Used);
        Watch();

        TimeService.CheatTime = 0;
        device.Seconds(2);
        Assert.Equal((1, 1), Used);
        device.Sleep(TimeService.GetTimeRemainEndOfDay);
        device.Seconds(2);
        Assert.Equal((0, 0), Used);
    }

    [Fact]
    public void A_save_from_the_future_counts_as_made_today()
    {
        var early = new PlayerHeroCollection { TimeRefresh = { Since = new DateTime(2999, 1, 1, 0, 0, 0, DateTimeKind.Utc) } };
        early.Ads.Watched = 1;
        var saves = Singleton.Of<PlayerSaveLoadService>().HeroCollection;
        saves.SaveData(early);
        WorldMessenger.Pub(default(SelectSnapshotFinish));
        Assert.Equal((1, TimeService.TodayMidnight), (Used.Ads, saves.SnapshotFromDevice!.TimeRefresh.Since));
    }

    [Fact]
    public void No_wait_for_an_ad_is_longer_than_its_pause()
    {
        var ads = new DailyAds("count", "next");
        var offer = new AdOffer(() => ads, static () => 3, static () => { }) { Cooldown = TimeSpan.FromMinutes(10), TooSoonCode = 77 };
        TimeService.CheatTime = 7 * 3600;
        offer.Count();
        TimeService.CheatTime = 0;
        Assert.Equal((TimeSpan.FromMinutes(10), 77, 2), (offer.RemainingCooldown, offer.Check().LogicCode, offer.Left));
        device.Sleep(TimeSpan.FromMinutes(4));
        Assert.Equal(TimeSpan.FromMinutes(6), offer.RemainingCooldown);
        device.Sleep(TimeSpan.FromMinutes(6));
        Assert.True(offer.CanWatch);
    }

    private static (int Ads, int Packs) Used => (Heroes.Ads.Limit - Heroes.Ads.Left, DailyPack.NumberBought);

    private static void Watch()
    {
        Heroes.Ads.Count();
        DailyPack.NumberBought++;
    }
}
