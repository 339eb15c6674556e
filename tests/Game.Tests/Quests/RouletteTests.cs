using Ads;
using Notification;
using Roulette;
using TimeManager;

namespace Game.Tests.Quests;

public sealed class RouletteTests : IDisposable
{
    private readonly TempFolder folder = new();

    private static RouletteService Wheel => PlayerService.RouletteService;

    private static int Gems => PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void A_day_has_one_free_turn_and_four_for_ads_half_an_hour_apart()
    {
        using var stage = Play();
        for (var day = 0; day < 2; day++)
        {
            Assert.Equal(ShowNotificationType.dot, Dot);
            Assert.InRange(Wheel.Spin(), 0, 7);
            Assert.Equal(-1, Wheel.Spin());
            for (var ad = 4; ad > 0; ad--)
            {
                Assert.Equal((ad, ShowNotificationType.dot), (Wheel.SpinLeft, Dot));
                Wheel.SpinByAd(static _ => { });
                Wheel.SpinByAd(static _ => Assert.Fail("Too soon."));
                Assert.Equal(ShowNotificationType.none, Dot);
                stage.Sleep(TimeSpan.FromMinutes(30));
                stage.Seconds(2);
            }

            Assert.Equal((0, ShowNotificationType.none), (Wheel.SpinLeft, Dot));
            stage.Sleep(TimeService.GetTimeRemainEndOfDay);
            stage.Seconds(2);
        }
    }

    [Fact]
    public void An_ad_that_began_before_midnight_leaves_the_free_turn_of_the_new_day()
    {
        using var stage = Play();
        stage.Sleep(TimeService.GetTimeRemainEndOfDay);
        stage.Seconds(2);
        Wheel.SpinByAd(static _ => { });
        Assert.Equal((4, true), (Wheel.SpinLeft, Wheel.CanSpinFree));
        Assert.InRange(Wheel.Spin(), 0, 7);
    }

    [Fact]
    public void A_turn_counts_also_when_the_game_dies_right_after_it()
    {
        double[] won;
        using (var stage = Play())
        {
            Singleton.Of<PlayerSaveLoadService>().IsStart = true;
            Wheel.Spin();
            won = Owned();
            stage.Game.Storage.Flush();
            foreach (var file in Directory.GetFiles(Path.Combine(folder, "device")))
            {
                File.Copy(file, Path.Combine(Directory.CreateDirectory(Path.Combine(folder, "dead")).FullName, Path.GetFileName(file)));
            }
        }

        using var next = Play("dead");
        Assert.Equal((4, false), (Wheel.SpinLeft, Wheel.CanSpinFree));
        Assert.Equal(won, Owned());
    }

    [Fact]
    public void The_prize_is_paid_at_once_and_told_when_it_stands_under_the_pointer()
    {
        using var stage = Play();
        stage.Finish(UIService.ShowActivityHubMainMenu());
        stage.Finish(UIService.OpenModalAsync(ModalType.modal_roulette));
        for (var turn = 0; turn < 6; turn++)
        {
            var before = Owned();
            var gems = Header(stage);
            stage.Tap("Free spin");
            stage.Seconds(2);
            var won = Enumerable.Range(0, 8).Single(slot => IsWon(slot, before));
            Assert.Equal(gems, Header(stage));

            stage.Seconds(3);
            var prizes = stage.Nodes().OfType<ItemSpinWheel>().ToList();
            Assert.Equal(prizes[won], prizes.MinBy(static prize => prize.Center.Y));
            Assert.Equal(Gems.ToString(), Header(stage));
            Wheel.CheatNewDay();
            WorldMessenger.Pub(default(NewDayMessage));
        }

        // Players who close the window while the wheel turns get their prize all the same.
        var last = Owned();
        stage.Tap("Free spin");
        stage.Finish(UIService.CloseModalAsync());
        Assert.Contains(Enumerable.Range(0, 8), slot => IsWon(slot, last));
        stage.Seconds(1);
        Assert.Equal(Gems.ToString(), Header(stage));
    }

    [Fact]
    public void Closing_the_roulette_just_before_the_wheel_stops_causes_no_error()
    {
        using var stage = Play();
        stage.Finish(UIService.ShowActivityHubMainMenu());
        stage.Finish(UIService.OpenModalAsync(ModalType.modal_roulette));
        var errors = new List<string>();
        Action<LogLevel, string> collect = (level, text) => errors.AddRange(level == LogLevel.Error ? [text] : []);
        Log.Written += collect;
        stage.Tap("Free spin");
        stage.Seconds(3.8);
        UIService.CloseModal();
        stage.Seconds(2);
        Log.Written -= collect;
        Assert.Empty(errors);
    }

    private static double[] Owned() =>
        [.. Wheel.Prizes.Select(static prize => PlayerService.MoneyService.GetMoney((MoneyType)prize.ResourceId).GetValueInDouble())];

    private static bool IsWon(int slot, double[] before) =>
        Math.Abs(Owned()[slot] - before[slot] - Wheel.Prizes[slot].ResourceBigNumber.GetValueInDouble()) < 0.01;

    private static string Header(Stage stage) =>
        stage.Nodes().OfType<MainCurrencyUI>().Single().Gems.Find<NumberLabel>()!.Text.ToString();

    private static ShowNotificationType Dot =>
        SingleBehaviour.Of<NotificationService>().GetShowNotificationType(NotificationType.roulette);

    private Stage Play(string name = "device")
    {
        var stage = new Stage(folder, name);
        stage.Begin("en");
        PlayerService.QuestService.CheatMainQuest(60);
        stage.Wait(PlayerService.InitializeServices());
        SingleBehaviour.Of<NotificationService>().InitData();
        Singleton.Of<AdsService>().OnAddNewRemoveAd(-1);
        return stage;
    }
}
