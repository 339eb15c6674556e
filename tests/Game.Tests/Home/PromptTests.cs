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
        using (var host = StartGame())
        {
            WinStage(host, 10409);
            Assert.False(IsRatingRequested(host));

            // The popup does not open while a modal is open.
            host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_setting));
            WinStage(host, 10410);
            Assert.False(IsRatingRequested(host));
            host.RunUntilEnded(UIService.CloseModalAsync());
            host.RunSeconds(1);
            Assert.True(IsRatingRequested(host));
            host.Click("Not now");
            host.RunSeconds(1);
            WinStage(host, 10501);
            Assert.False(IsRatingRequested(host));
            SaveAll(host);
        }

        using (var host = StartGame())
        {
            WinStage(host, 10502);
            Assert.False(IsRatingRequested(host));
            PlayerService.QuestService.CheatMainQuest(91);
            host.RunSeconds(1);
            Assert.True(IsRatingRequested(host));

            AnswerRatingRequest(host, stars: 0);
            Assert.True(IsRatingRequested(host));
            host.Platform.Faults.Offline = true;
            AnswerRatingRequest(host, stars: 4);
            Assert.Contains("The stars did not arrive. Try again.", host.Labels().Select(static label => label.Text));
            Assert.False(PlayerService.RateUsService.IsAnswered);
            host.Platform.Faults.Offline = false;
            host.RunSeconds(2);
            AnswerRatingRequest(host, stars: 4);
            Assert.False(IsRatingRequested(host));
            Assert.True(PlayerService.RateUsService.IsAnswered);
            SaveAll(host);
        }

        using (var host = StartGame())
        {
            PlayerService.RateUsService.CheatAsk();
            host.RunSeconds(1);
            Assert.True(IsRatingRequested(host));
            host.Click("Write to us");
            host.RunSeconds(1);
            Assert.Contains("support", host.Game.Device.OpenedLink);
            Assert.True(PlayerService.RateUsService.IsAnswered);
        }
    }

    [Fact]
    public void Community_popup_opens_once_and_joining_gives_a_gift_once()
    {
        using var host = StartGame();
        PlayerService.RateUsService.MarkAnswered();
        var (gemsBefore, hintCount) = (Gems, 0);
        WorldMessenger.Sub<ShowTutCommunity>(() => hintCount++);
        WinStage(host, 10510);
        host.Click("Sit down");
        host.RunSeconds(1);
        Assert.Equal((300, 1), (Gems - gemsBefore, hintCount));
        Assert.Contains("community", host.Game.Device.OpenedLink);
        WinStage(host, 10601);
        Assert.Equal(0, UIController.Modals.Count);

        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_community));
        Assert.DoesNotContain("for sitting down", host.Labels().Select(static label => label.Text));
        host.Click("Sit down");
        host.RunSeconds(1);
        Assert.Equal((300, 1), (Gems - gemsBefore, hintCount));
    }

    private static void WinStage(TestHost host, int stageId)
    {
        PlayerService.CampaignService.CheatState(stageId);
        PlayerService.CampaignService.OnStageClear();
        host.RunSeconds(1);
    }

    private static bool IsRatingRequested(TestHost host) => host.Labels().Any(static label => label.Text == "Do you like it here?");

    private static void AnswerRatingRequest(TestHost host, int stars)
    {
        host.Click("Give stars");
        host.RunSeconds(0.5);
        var review = host.Nodes().OfType<IAP.StoreReview>().Single();
        if (stars == 0)
        {
            review.RequestClose();
        }
        else
        {
            review.Find<StarRow>()!.Clicked!(stars);
            host.Click("Hand over");
        }

        host.RunSeconds(1);
    }

    private static void SaveAll(TestHost host) => host.Wait(Singleton.Of<PlayerSaveLoadService>().ForceSaveAll(ignoreIsCheating: true));

    private TestHost StartGame()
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
