namespace Game.Tests.Interface;

public sealed class UIServiceTests : IDisposable
{
    private readonly LoudStage stage = new();
    private readonly List<string> answers = [];

    public UIServiceTests() => stage.Begin("en");

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData("Jump", "yes, and it has gone")]
    [InlineData("Stay", "no")]
    [InlineData(null, "no")]
    public void A_question_is_answered_once_when_it_has_gone(string? tap, string expected)
    {
        stage.Finish(UIService.OpenModalPopupConfirm(
            () => answers.Add(UIController.Modals.Count == 0 ? "yes, and it has gone" : "yes, too early"),
            "Jump?", "Jump", "Stay", () => answers.Add("no")));
        stage.Seconds(1);
        for (var i = 0; i < 3; i++)
        {
            if (tap is null)
            {
                stage.Tap(new Vector2(540, 1800));
            }
            else if (UIController.Modals.Count > 0)
            {
                stage.Tap(tap);
            }
        }

        stage.Seconds(1);
        Assert.Equal([expected], answers);
    }

    [Fact]
    public void A_question_without_a_choice_has_one_button()
    {
        stage.Finish(UIService.OpenModalPopupConfirm(null, "So be it.", haveNoButton: false));
        Assert.Equal(["Notice", "OK", "So be it."], stage.Texts().Select(static label => label.Text).Order());
    }

    [Fact]
    public void A_view_that_cannot_be_made_says_so()
    {
        UIService.OpenModalAsync(LoudStage.Broken).Forget();
        stage.Seconds(0.5);
        Assert.Equal("This door jams. Try again.", Assert.Single(stage.Texts()).Text);
    }

    [Fact]
    public void No_screen_gets_lost_however_fast_they_are_asked_for()
    {
        _ = UIService.OpenScreenAsync((ScreenType)LoudStage.A);
        _ = UIService.CloseScreenAsync();
        stage.Finish(UIService.OpenScreenAsync((ScreenType)LoudStage.B));
        Assert.Equal((1, (ScreenType)LoudStage.B), (UIController.Screens.Count, UIController.Screens.CurrentKey));
    }

    [Fact]
    public void A_note_that_follows_too_closely_is_left_out()
    {
        UIService.ShowToastNotification("one");
        stage.Seconds(0.5);
        UIService.ShowToastNotification("two");
        Assert.Equal("one", Assert.Single(stage.Texts()).Text);
        stage.Seconds(1.1);
        Assert.Empty(stage.Texts());
        UIService.ShowToastNotification("three");
        Assert.Equal("three", Assert.Single(stage.Texts()).Text);
    }

    [Fact]
    public void Nobody_waits_forever_for_what_is_outside()
    {
        UIService.OpenLoadingActivity();
        stage.Seconds(9.9);
        Assert.Equal(1, UIController.ActivitiesNotification.Count);
        stage.Seconds(0.2);
        Assert.Equal(0, UIController.ActivitiesNotification.Count);
        UIService.OpenLoadingActivity();
        UIService.CloseLoadingActivity();
        Assert.Equal(0, UIController.ActivitiesNotification.Count);
    }

    [Fact]
    public void The_loading_bar_goes_on_from_where_it_is()
    {
        var bar = stage.Game.Interface.Add(new LoadingBar());
        bar.SetData(0, 0);
        Assert.Equal(0.046f, bar.Value, 3);
        bar.SetData(4, 1);
        stage.Seconds(0.3);
        var reached = bar.Value;
        bar.SetData(1, 1);
        stage.Frames();
        Assert.InRange(reached, 0.4f, 0.9f);
        Assert.Equal(reached, bar.Value, 1);
        stage.Seconds(1);
        Assert.Equal(0.284f, bar.Value, 3);
    }
}
