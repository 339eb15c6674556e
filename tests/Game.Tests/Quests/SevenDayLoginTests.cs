using Mail;
using PlayerData.Message;
using SevenDayLogin;
using TimeManager;

namespace Game.Tests.Quests;

public sealed class SevenDayLoginTests : IDisposable
{
    private readonly TempFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void Quest_30_opens_the_calendar_and_closing_it_claims_one_gift_a_day()
    {
        using var host = StartGame(29);
        Assert.False(PlayerService.SevenDayLoginService.CanCheckIn());
        PlayerService.QuestService.CheatMainQuest(30);
        host.RunSeconds(1);
        Assert.Equal(["Day 1", "Day 2"], ReadDayLabels(host).Take(2));

        host.Click("Claim");
        Assert.Equal(100, Gems);
        CloseCalendar(host);
        Assert.Equal((100, 0, 0), (Gems, PlayerService.SevenDayLoginService.CurrentDayIndexCheckIn, UIController.Activities.Count));

        // At midnight the player is on the main screen.
        host.Sleep(TimeService.GetTimeRemainEndOfDay);
        host.RunSeconds(3);
        Assert.NotEmpty(ReadDayLabels(host));
        CloseCalendar(host);
        Assert.Equal(1, PlayerService.SevenDayLoginService.CurrentDayIndexCheckIn);
        Assert.Equal(15, PlayerService.MoneyService.GetMoney(MoneyType.exp_shard).GetValueInInteger());
    }

    [Fact]
    public void Days_without_a_visit_lose_no_gift_and_the_last_gift_is_a_hero()
    {
        for (var visit = 0; visit < 9; visit++)
        {
            using var host = new TestHost(folder, now: new DateTime(2026, 5, 4 + (3 * visit), 23, 59, 0, DateTimeKind.Utc));
            host.StartAsNewPlayer("en");
            PlayerService.QuestService.CheatMainQuest(40);
            var service = PlayerService.SevenDayLoginService;
            Assert.Equal(visit < 7, service.CanCheckIn());
            Assert.Equal(visit < 7, service.CheckIn().Count > 0);
            Assert.Empty(service.CheckIn());
            Assert.Equal(visit >= 6, PlayerService.HeroService.IsHeroOwned(105));
            host.Wait(Singleton.Of<PlayerSaveLoadService>().ForceSaveAll(ignoreIsCheating: true));
        }
    }

    [Fact]
    public void Switching_to_another_save_loads_its_gifts_and_mails()
    {
        using var host = StartGame(40);
        PlayerService.SevenDayLoginService.CheckIn();
        PlayerService.MailService.ReceiveAllMails();
        var saves = Singleton.Of<PlayerSaveLoadService>();
        saves.SevenDayLoginCollection.SaveData(new PlayerSevenDayLoginCollection());
        saves.MailCollection.SaveData(new PlayerMailCollection());
        WorldMessenger.Pub(default(SelectSnapshotFinish));
        Assert.True(PlayerService.SevenDayLoginService.CanCheckIn());
        Assert.Equal(["mail_quest_15", "mail_quest_25", "mail_quest_35", "mail_daily", "mail_daily_ad"],
            PlayerService.MailService.GetMails().Select(static mail => mail.Row.TextKeyPrefix));
    }

    private static int Gems => PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger();

    private static IEnumerable<string> ReadDayLabels(TestHost host) => host.Nodes().OfType<GiftDayUI>()
        .SelectMany(static day => new[] { day.Find<Label>()!.Text });

    private static void CloseCalendar(TestHost host)
    {
        host.Nodes().OfType<CloseActionButtonUI>().Single().Click();
        host.RunSeconds(1);
    }

    private TestHost StartGame(int questId)
    {
        var host = new TestHost(folder);
        host.StartAsNewPlayer("en");
        PlayerService.QuestService.CheatMainQuest(questId);
        host.Wait(PlayerService.InitializeServices());
        host.RunUntilEnded(UIService.OpenScreenMainMenuAsync());
        host.RunSeconds(1);
        return host;
    }
}
