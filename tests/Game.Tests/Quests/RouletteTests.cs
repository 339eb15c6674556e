using Ads;
using Notification;
using Roulette;
using TimeManager;

namespace Game.Tests.Quests;

public sealed class RouletteTests : IDisposable
{
    private readonly TempFolder folder = new();

    private static RouletteService Service => PlayerService.RouletteService;

    private static int Gems => PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void Each_day_has_one_free_spin_and_four_for_ads_half_an_hour_apart()
    {
        using var host = StartGame();
        for (var day = 0; day < 2; day++)
        {
            Assert.Equal(ShowNotificationType.dot, RedDot);
            Assert.InRange(Service.Spin(), 0, 7);
            Assert.Equal(-1, Service.Spin());
            for (var ad = 4; ad > 0; ad--)
            {
                Assert.Equal((ad, ShowNotificationType.dot), (Service.SpinLeft, RedDot));
                Service.SpinByAd(static _ => { });
                Service.SpinByAd(static _ => Assert.Fail("Too soon."));
                Assert.Equal(ShowNotificationType.none, RedDot);
                host.Sleep(TimeSpan.FromMinutes(30));
                host.RunSeconds(2);
            }

            Assert.Equal((0, ShowNotificationType.none), (Service.SpinLeft, RedDot));
            host.Sleep(TimeService.GetTimeRemainEndOfDay);
            host.RunSeconds(2);
        }
    }

    [Fact]
    public void An_ad_that_began_before_midnight_keeps_the_free_spin_of_the_new_day()
    {
        using var host = StartGame();
        host.Sleep(TimeService.GetTimeRemainEndOfDay);
        host.RunSeconds(2);
        Service.SpinByAd(static _ => { });
        Assert.Equal((4, true), (Service.SpinLeft, Service.CanSpinFree));
        Assert.InRange(Service.Spin(), 0, 7);
    }

    [Fact]
    public void A_spin_and_its_prize_are_saved_before_a_crash_right_after_it()
    {
        double[] moneyAfterSpin;
        using (var host = StartGame())
        {
            Singleton.Of<PlayerSaveLoadService>().IsStart = true;
            Service.Spin();
            moneyAfterSpin = GetMoney();
            host.Game.Storage.Flush();
            foreach (var file in Directory.GetFiles(Path.Combine(folder, "device")))
            {
                File.Copy(file, Path.Combine(Directory.CreateDirectory(Path.Combine(folder, "dead")).FullName, Path.GetFileName(file)));
            }
        }

        using var restarted = StartGame("dead");
        Assert.Equal((4, false), (Service.SpinLeft, Service.CanSpinFree));
        Assert.Equal(moneyAfterSpin, GetMoney());
    }

    [Fact]
    public void The_prize_is_given_at_once_but_shown_only_when_the_wheel_stops()
    {
        using var host = StartGame();
        host.RunUntilEnded(UIService.ShowActivityHubMainMenu());
        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_roulette));
        for (var spin = 0; spin < 6; spin++)
        {
            var moneyBeforeSpin = GetMoney();
            var shownGems = ReadGemsInHeader(host);
            host.Click("Free spin");
            host.RunSeconds(2);
            var wonPrizeIndex = Enumerable.Range(0, 8).Single(prizeIndex => IsWon(prizeIndex, moneyBeforeSpin));
            Assert.Equal(shownGems, ReadGemsInHeader(host));

            host.RunSeconds(3);
            var prizes = host.Nodes().OfType<ItemSpinWheel>().ToList();
            Assert.Equal(prizes[wonPrizeIndex], prizes.MinBy(static prize => prize.Center.Y));
            Assert.Equal(Gems.ToString(), ReadGemsInHeader(host));
            Service.CheatNewDay();
            WorldMessenger.Pub(default(NewDayMessage));
        }

        // Players who close the modal while the wheel turns get their prize all the same.
        var moneyBefore = GetMoney();
        host.Click("Free spin");
        host.RunUntilEnded(UIService.CloseModalAsync());
        Assert.Contains(Enumerable.Range(0, 8), prizeIndex => IsWon(prizeIndex, moneyBefore));
        host.RunSeconds(1);
        Assert.Equal(Gems.ToString(), ReadGemsInHeader(host));
    }

    [Fact]
    public void Closing_the_roulette_just_before_the_wheel_stops_causes_no_error()
    {
        using var host = StartGame();
        host.RunUntilEnded(UIService.ShowActivityHubMainMenu());
        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_roulette));
        using var errors = new LogRecorder(LogLevel.Error);
        host.Click("Free spin");
        host.RunSeconds(3.8);
        UIService.CloseModal();
        host.RunSeconds(2);
        Assert.Empty(errors.Lines);
    }

    private static double[] GetMoney() =>
        [.. Service.Prizes.Select(static prize => PlayerService.MoneyService.GetMoney((MoneyType)prize.ResourceId).GetValueInDouble())];

    private static bool IsWon(int prizeIndex, double[] before) =>
        Math.Abs(GetMoney()[prizeIndex] - before[prizeIndex] - Service.Prizes[prizeIndex].ResourceBigNumber.GetValueInDouble()) < 0.01;

    private static string ReadGemsInHeader(TestHost host) =>
        host.Nodes().OfType<MainCurrencyUI>().Single().Gems.Find<NumberLabel>()!.Text.ToString();

    private static ShowNotificationType RedDot =>
        SingleBehaviour.Of<NotificationService>().GetShowNotificationType(NotificationType.roulette);

    private TestHost StartGame(string name = "device")
    {
        var host = new TestHost(folder, name);
        host.StartAsNewPlayer("en");
        PlayerService.QuestService.CheatMainQuest(60);
        host.Wait(PlayerService.InitializeServices());
        SingleBehaviour.Of<NotificationService>().InitData();
        Singleton.Of<AdsService>().OnAddNewRemoveAd(-1);
        return host;
    }
}
