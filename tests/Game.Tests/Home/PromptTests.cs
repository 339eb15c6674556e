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
        using (var stage = Play())
        {
            Win(stage, 10409);
            Assert.False(IsAsked(stage));

            // The popup does not open while a modal is open.
            stage.Finish(UIService.OpenModalAsync(ModalType.modal_setting));
            Win(stage, 10410);
            Assert.False(IsAsked(stage));
            stage.Finish(UIService.CloseModalAsync());
            stage.Seconds(1);
            Assert.True(IsAsked(stage));
            stage.Tap("Not now");
            stage.Seconds(1);
            Win(stage, 10501);
            Assert.False(IsAsked(stage));
            Save(stage);
        }

        using (var stage = Play())
        {
            Win(stage, 10502);
            Assert.False(IsAsked(stage));
            PlayerService.QuestService.CheatMainQuest(91);
            stage.Seconds(1);
            Assert.True(IsAsked(stage));

            Answer(stage, stars: 0);
            Assert.True(IsAsked(stage));
            stage.Platform.Faults.Offline = true;
            Answer(stage, stars: 4);
            Assert.Contains("The stars did not arrive. Try again.", stage.Texts().Select(static label => label.Text));
            Assert.False(PlayerService.RateUsService.IsAnswered);
            stage.Platform.Faults.Offline = false;
            stage.Seconds(2);
            Answer(stage, stars: 4);
            Assert.False(IsAsked(stage));
            Assert.True(PlayerService.RateUsService.IsAnswered);
            Save(stage);
        }

        using (var stage = Play())
        {
            PlayerService.RateUsService.CheatAsk();
            stage.Seconds(1);
            Assert.True(IsAsked(stage));
            stage.Tap("Write to us");
            stage.Seconds(1);
            Assert.Contains("support", stage.Game.Device.OpenedLink);
            Assert.True(PlayerService.RateUsService.IsAnswered);
        }
    }

    [Fact]
    public void Community_popup_opens_once_and_joining_gives_a_gift_once()
    {
        using var stage = Play();
        PlayerService.RateUsService.Answer();
        var (gemsBefore, hints) = (Gems, 0);
        WorldMessenger.Sub<ShowTutCommunity>(() => hints++);
        Win(stage, 10510);
        stage.Tap("Sit down");
        stage.Seconds(1);
        Assert.Equal((300, 1), (Gems - gemsBefore, hints));
        Assert.Contains("community", stage.Game.Device.OpenedLink);
        Win(stage, 10601);
        Assert.Equal(0, UIController.Modals.Count);

        stage.Finish(UIService.OpenModalAsync(ModalType.modal_community));
        Assert.DoesNotContain("for sitting down", stage.Texts().Select(static label => label.Text));
        stage.Tap("Sit down");
        stage.Seconds(1);
        Assert.Equal((300, 1), (Gems - gemsBefore, hints));
    }

    private static void Win(Stage stage, int stageId)
    {
        PlayerService.CampaignService.CheatState(stageId);
        PlayerService.CampaignService.OnStageClear();
        stage.Seconds(1);
    }

    private static bool IsAsked(Stage stage) => stage.Texts().Any(static label => label.Text == "Do you like it here?");

    private static void Answer(Stage stage, int stars)
    {
        stage.Tap("Give stars");
        stage.Seconds(0.5);
        var review = stage.Nodes().OfType<IAP.StoreReview>().Single();
        if (stars == 0)
        {
            review.Leave();
        }
        else
        {
            review.Find<StarRow>()!.Clicked!(stars);
            stage.Tap("Hand over");
        }

        stage.Seconds(1);
    }

    private static void Save(Stage stage) => stage.Wait(Singleton.Of<PlayerSaveLoadService>().ForceSaveAll(ignoreIsCheating: true));

    private Stage Play()
    {
        var stage = new Stage(folder);
        stage.Begin("en");
        PlayerService.QuestService.CheatMainQuest(90);
        PlayerService.SevenDayLoginService.CheckIn();
        Singleton.Of<IAP.IAPService>().InitStorePurchasing();
        stage.Wait(PlayerService.InitializeServices());
        stage.Finish(UIService.OpenScreenMainMenuAsync());
        stage.Seconds(1);
        return stage;
    }
}
