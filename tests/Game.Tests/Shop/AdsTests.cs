using Ads;
using Ads.Message;
using MovableAds;
using Platform;
using TimeManager;

namespace Game.Tests.Shop;

public sealed class AdsTests : IDisposable
{
    private readonly TestHost host = new();
    private readonly List<string> events = [];

    public AdsTests()
    {
        host.StartAsNewPlayer("en");
        Ads.InitializeAdSdk();
        Ads.Initialize();
        host.RunFrames(3);
        WorldMessenger.Sub<WatchAdSucceed>(watched => events.Add($"{watched.PlacementId} {Ads.GetAdCount()}"));
    }

    private static AdsService Ads => Singleton.Of<AdsService>();

    private float TimeScale => host.Game.Clock.Scale;

    public void Dispose() => host.Dispose();

    [Fact]
    public void An_ad_pauses_the_battle_and_gives_its_reward_once()
    {
        WatchAd();
        host.RunSeconds(0.5);
        Assert.Equal(0, TimeScale);
        Assert.True(host.Game.Interface.FindTouched(new(540, 1800)) is { } touched && touched.FindUp<AdCard>() is not null);

        // The ad ends by itself, even if the player has gone away.
        host.RunSeconds(RunningAd.RewardSeconds + 5);
        Assert.Equal(["booster 1", "True"], events);
        Assert.Equal((1f, 0), (TimeScale, UIController.SystemViews.Count));
    }

    [Fact]
    public void Leaving_an_ad_early_gives_no_reward_and_allows_another_ad()
    {
        WatchAd();
        host.RunSeconds(1);
        host.RunUntilEnded(UIService.OnAndroidBackButtonTrigger());
        host.RunSeconds(1);
        Assert.Empty(events);
        Assert.Equal((1f, 0), (TimeScale, UIController.SystemViews.Count));

        WatchAd();
        host.RunSeconds(RunningAd.RewardSeconds + 1);
        host.RunUntilEnded(UIService.OnAndroidBackButtonTrigger());
        host.RunSeconds(1);
        Assert.Equal(["booster 1", "True"], events);
    }

    [Fact]
    public void A_failed_ad_resumes_the_battle_and_uses_up_no_daily_ad()
    {
        using var warnings = new LogRecorder(LogLevel.Warning);
        PlatformServices.Current.Faults.BrokenAds = true;
        WatchAd();
        host.RunSeconds(1);
        Assert.Equal(["False"], events);
        Assert.Equal(1, TimeScale);

        // An ad that could not be shown does not count for the limit of the day.
        PlayerService.RouletteService.Ads.Watch(AdPlacementType.roulette, isWatched => events.Add($"{isWatched}"));
        host.RunSeconds(1);
        Assert.Equal((2, PlayerService.RouletteService.Ads.DailyLimit), (events.Count, PlayerService.RouletteService.Ads.AdsLeft));

        // The game does not wait for the end of these ads.
        host.RunSeconds(200);
        Assert.DoesNotContain(warnings.Lines, static line => line.Contains("has not reported the end", StringComparison.Ordinal));
    }

    [Fact]
    public void The_battle_resumes_if_an_ad_never_reports_its_end()
    {
        PlatformServices.Current.AdScreen = new NeverClosingAdScreen();
        WatchAd();
        host.RunSeconds(100);
        Assert.Equal(0, TimeScale);
        host.RunSeconds(100);
        Assert.Equal(1, TimeScale);
    }

    [Fact]
    public void A_wrong_clock_uses_up_no_purchased_days_without_ads()
    {
        Ads.OnAddNewRemoveAd(30);
        foreach (var clockError in (double[])[400, -800, 400])
        {
            host.Sleep(TimeSpan.FromDays(clockError));
            host.RunSeconds(2);
            Assert.Equal(clockError < 0 || host.Now.Year == 2026, Ads.CanActiveRemoveAd());
        }

        Assert.InRange(Ads.GetRemoveAdRemainTime(), (30 * 86400) - 60, 30 * 86400);
    }

    [Fact]
    public void Failed_loads_of_ads_are_retried_at_growing_intervals()
    {
        var attemptTimes = new List<double>();
        void OnLogWritten(LogLevel level, string text)
        {
            if (text.StartsWith("Rewarded ad failed to load", StringComparison.Ordinal))
            {
                attemptTimes.Add(host.Game.Clock.Time);
            }
        }

        PlatformServices.Current.Faults.NoAds = true;
        Log.Written += OnLogWritten;
        try
        {
            WatchAd();
            host.RunSeconds(1);
            host.RunUntilEnded(UIService.OnAndroidBackButtonTrigger());
            host.RunSeconds(220);
        }
        finally
        {
            Log.Written -= OnLogWritten;
        }

        Assert.Equal([2, 4, 8, 16, 32, 64, 64], attemptTimes.Zip(attemptTimes.Skip(1), static (one, next) => Math.Round(next - one)));
        WatchAd();
        Assert.Equal(["False"], events);
    }

    [Fact]
    public void Double_speed_expires_in_real_time_except_during_ads()
    {
        Ads.OnWatchAdsX2SpeedSuccess();
        var fullTime = Ads.GetX2SpeedTimeRemain();
        host.RunSeconds(100);
        Assert.InRange(fullTime - Ads.GetX2SpeedTimeRemain(), 98, 101);
        Assert.Equal(2, TimeScale);

        // An ad begins during slow motion. When the ad ends, the slow motion must continue.
        using (Singleton.Of<GameSpeed>().Multiply(0.5f))
        {
            Assert.Equal(1, TimeScale);
            WatchAd();
            var timeLeft = Ads.GetX2SpeedTimeRemain();
            host.RunSeconds(RunningAd.RewardSeconds);
            Assert.Equal((0, timeLeft), (TimeScale, Ads.GetX2SpeedTimeRemain()));
            host.RunSeconds(5);
            Assert.Equal(1, TimeScale);
        }

        Assert.Equal(2, TimeScale);
        host.RunSeconds(fullTime);
        Assert.Equal((0, 1), (Ads.GetX2SpeedTimeRemain(), TimeScale));
    }

    [Fact]
    public void While_ads_are_removed_double_speed_is_a_switch_and_rewards_need_no_ad()
    {
        Ads.OnWatchAdsX2SpeedSuccess();
        Ads.OnAddNewRemoveAd(1);
        Assert.Equal(2, TimeScale);
        Ads.X2SpeedRemoveAd = false;
        Assert.Equal(1, TimeScale);
        WatchAd();
        Assert.Equal(["booster 1", "True"], events);
        Assert.Equal(0, UIController.SystemViews.Count);

        // The remaining time of the double speed from an ad comes back when the days without ads are over.
        host.Sleep(TimeSpan.FromDays(1));
        host.RunSeconds(2);
        Assert.Equal(2, TimeScale);
        Assert.False(Ads.CanActiveRemoveAd());
    }

    [Theory]
    [InlineData(0, 5, 5)]
    [InlineData(30, 5, 35)]
    [InlineData(30, 0, 30)]
    [InlineData(-1, 5, -1)]
    [InlineData(30, -1, -1)]
    public void Days_without_ads_add_up(int boughtDays, int daysBefore, int expectedDays)
    {
        if (daysBefore != 0)
        {
            Ads.OnAddNewRemoveAd(daysBefore);
        }

        var messageCount = 0;
        WorldMessenger.Sub<EarnRemoveAd>(() => messageCount++);
        Ads.OnAddNewRemoveAd(boughtDays);
        Assert.Equal(expectedDays < 0 ? expectedDays : expectedDays * 86400L, Ads.GetRemoveAdRemainTime());
        Assert.Equal(boughtDays == 0 ? 0 : 1, messageCount);
    }

    [Fact]
    public void A_clicked_chest_gives_its_reward_even_if_another_chest_appears()
    {
        host.RunUntilEnded(UIController.Activities.Show(ActivityType.activity_movable_ads, playAnimation: false));
        SendChest(MoneyType.gem, 20);
        host.RunSeconds(3);
        host.Click(host.Nodes().OfType<MovableChest>().Single().Center);
        host.RunSeconds(0.5);
        SendChest(MoneyType.gold, 700);
        host.Click("Watch and open");
        host.RunSeconds(RunningAd.RewardSeconds + 5);
        Assert.Equal(
            (20, 0), (PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger(),
            PlayerService.MoneyService.GetMoney(MoneyType.gold).GetValueInInteger()));

        // Only the chest with the gold is still there.
        Assert.Single(host.Nodes().OfType<MovableChest>());
        host.RunSeconds(60);
        Assert.Empty(host.Nodes().OfType<MovableChest>());

        // A chest that appears shortly before another one disappears has to stay.
        SendChest(MoneyType.gem, 20);
        host.RunSeconds(36.3);
        SendChest(MoneyType.gold, 700);
        host.RunSeconds(3);
        Assert.Single(host.Nodes().OfType<MovableChest>());
    }

    [Fact]
    public void A_chest_gives_its_reward_only_once_while_it_fades_out()
    {
        Ads.OnAddNewRemoveAd(-1);
        host.RunUntilEnded(UIController.Activities.Show(ActivityType.activity_movable_ads, playAnimation: false));
        SendChest(MoneyType.gem, 20);
        host.RunSeconds(3);
        var chest = host.Nodes().OfType<MovableChest>().Single();
        host.Click(chest.Center);
        host.RunSeconds(0.5);
        host.Click("Open");
        host.RunFrames(5);
        Assert.Single(host.Nodes().OfType<MovableChest>());
        host.Click(chest.Center);
        host.RunSeconds(0.5);
        Assert.Equal((0, 20), (UIController.Modals.Count, PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger()));
    }

    [Fact]
    public void No_more_chests_appear_each_day_than_can_be_opened()
    {
        var chestCount = 0;
        WorldMessenger.Sub<MovableAdsData>(chest =>
        {
            chestCount++;
            Ads.OpenMovableChest(chest.Reward, static _ => { });
        });
        Ads.OnAddNewRemoveAd(-1);
        host.RunSeconds(2 * 3600);
        var chestsPerDay = chestCount;
        Assert.InRange(chestsPerDay, 1, 11);
        host.Sleep(TimeSpan.FromDays(1));
        host.RunSeconds(2 * 3600);
        Assert.Equal(2 * chestsPerDay, chestCount);
    }

    private static void SendChest(MoneyType money, int amount) =>
        WorldMessenger.Pub(new MovableAdsData(12, new ResourceItem(ResourceType.money, (int)money, amount)));

    private void WatchAd() => Ads.ShowAd(isWatched => events.Add($"{isWatched}"), AdPlacementType.booster, "");

    private sealed class NeverClosingAdScreen : IAdScreen
    {
        public Task Open(RunningAd ad) => Task.CompletedTask;

        public Task Close() => new TaskCompletionSource().Task;
    }
}
