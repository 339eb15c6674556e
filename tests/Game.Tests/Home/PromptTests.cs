using Community.Message;

namespace Game.Tests.Home;

public sealed class PromptTests : IDisposable
{
    private readonly TempFolder folder = new();

    private static int Gems => PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void Rating_is_requested_once_per_condition_until_the_player_answers()
    {
        using (var host = Play())
        {
            Win(host, 10409);
            Assert.False(IsAsked(host));

            // The popup does not open while a modal is open.
            host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_setting));
            Win(host, 10410);
            Assert.False(IsAsked(host));
            host.RunUntilEnded(UIService.CloseModalAsync());
            host.RunSeconds(1);
            Assert.True(IsAsked(host));
            host.Click("Not now");
            host.RunSeconds(1);
            Win(host, 10501);
            Assert.False(IsAsked(host));
            Save(host);
        }

        using (var host = Play())
        {
            Win(host, 10502);
            Assert.False(IsAsked(host));
            PlayerService.QuestService.CheatMainQuest(91);
            host.RunSeconds(1);
            Assert.True(IsAsked(host));

            Answer(host, stars: 0);
            Assert.True(IsAsked(host));
            host.Platform.Faults.Offline = true;
            Answer(host, stars: 4);
            Assert.Contains("The stars did not arrive. Try again.", host.Labels().Select(static label => label.Text));
            Assert.False(PlayerService.RateUsService.IsAnswered);
            host.Platform.Faults.Offline = false;
            host.RunSeconds(2);
            Answer(host, stars: 4);
            Assert.False(IsAsked(host));
            Assert.True(PlayerService.RateUsService.IsAnswered);
            Save(host);
        }

        using (var host = Play())
        {
            PlayerService.RateUsService.CheatAsk();
            host.RunSeconds(1);
            Assert.True(IsAsked(host));
            host.Click("Write to us");
            host.RunSeconds(1);
            Assert.Contains("support", host.Game.Device.OpenedLink);
            Assert.True(PlayerService.RateUsService.IsAnswered);
        }
    }

    [Fact]
    public void Community_popup_opens_once_and_joining_gives_a_gift_once()
    {
        using var host = Play();
        PlayerService.RateUsService.MarkAnswered();
        var (gemsBefore, hints) = (Gems, 0);
        WorldMessenger.Sub<ShowTutCommunity>(() => hints++);
        Win(host, 10510);
        host.Click("Sit down");
        host.RunSeconds(1);
        Assert.Equal((300, 1), (Gems - gemsBefore, hints));
        Assert.Contains("community", host.Game.Device.OpenedLink);
        Win(host, 10601);
        Assert.Equal(0, UIController.Modals.Count);

        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_community));
        Assert.DoesNotContain("for sitting down", host.Labels().Select(static label => label.Text));
        host.Click("Sit down");
        host.RunSeconds(1);
        Assert.Equal((300, 1), (Gems - gemsBefore, hints));
    }

    private static void Win(TestHost host, int stageId)
    {
        PlayerService.CampaignService.CheatState(stageId);
        PlayerService.CampaignService.OnStageClear();
        host.RunSeconds(1);
    }

    private static bool IsAsked(TestHost host) => host.Labels().Any(static label => label.Text == "Do you like it here?");

    private static void Answer(TestHost host, int stars)
    {
        host.Click("Give stars");
        host.RunSeconds(0.5);
        var review = host.Nodes().OfType<IAP.StoreReview>().Single();
        if (stars == 0)
        {
            review.Leave();
        }
        else
        {
            review.Find<StarRow>()!.Clicked!(stars);
            host.Click("Hand over");
        }

        host.RunSeconds(1);
    }

    private static void Save(TestHost host) => host.Wait(Singleton.Of<PlayerSaveLoadService>().ForceSaveAll(ignoreIsCheating: true));

    private TestHost Play()
    {
        var host = new TestHost(folder);
        host.StartAsNewPlayer("en");
        PlayerService.QuestService.CheatMainQuest(90);
        PlayerService.SevenDayLoginService.CheckIn();
        Singleton.Of<IAP.IAPService>().InitStorePurchasing();
        host.Wait(PlayerService.InitializeServices());
        host.RunUntilEnded(UIService.OpenScreenMainMenuAsync());
        host.RunSeconds(1);
        return host;
    }
}
