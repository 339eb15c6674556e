namespace Game.Tests.Interface;

public sealed class UIServiceTests : IDisposable
{
    private readonly RecordingHost host = new();
    private readonly List<string> answers = [];

    public UIServiceTests() => host.StartAsNewPlayer("en");

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData("Jump", "yes, after closing")]
    [InlineData("Stay", "no")]
    [InlineData(null, "no")]
    public void Question_calls_one_action_once_after_it_has_closed(string? button, string expected)
    {
        host.RunUntilEnded(UIService.OpenModalPopupConfirm(
            () => answers.Add(UIController.Modals.Count == 0 ? "yes, after closing" : "yes, too early"),
            "Jump?", "Jump", "Stay", () => answers.Add("no")));
        host.RunSeconds(1);
        for (var i = 0; i < 3; i++)
        {
            if (button is null)
            {
                host.Click(new Vector2(540, 1800));
            }
            else if (UIController.Modals.Count > 0)
            {
                host.Click(button);
            }
        }

        host.RunSeconds(1);
        Assert.Equal([expected], answers);
    }

    [Fact]
    public void Question_without_a_no_button_has_one_button()
    {
        host.RunUntilEnded(UIService.OpenModalPopupConfirm(null, "So be it.", haveNoButton: false));
        Assert.Equal(["Notice", "OK", "So be it."], host.Labels().Select(static label => label.Text).Order());
    }

    [Fact]
    public void Toast_says_that_a_view_could_not_be_created()
    {
        UIService.OpenModalAsync(RecordingHost.FailingView).Forget();
        host.RunSeconds(0.5);
        Assert.Equal("This door jams. Try again.", Assert.Single(host.Labels()).Text);
    }

    [Fact]
    public void Screens_open_and_close_in_the_requested_order()
    {
        _ = UIService.OpenScreenAsync((ScreenType)RecordingHost.ViewA);
        _ = UIService.CloseScreenAsync();
        host.RunUntilEnded(UIService.OpenScreenAsync((ScreenType)RecordingHost.ViewB));
        Assert.Equal((1, (ScreenType)RecordingHost.ViewB), (UIController.Screens.Count, UIController.Screens.CurrentKey));
    }

    [Fact]
    public void Toast_too_soon_after_another_is_dropped()
    {
        UIService.ShowToastNotification("one");
        host.RunSeconds(0.5);
        UIService.ShowToastNotification("two");
        Assert.Equal("one", Assert.Single(host.Labels()).Text);
        host.RunSeconds(1.1);
        Assert.Empty(host.Labels());
        UIService.ShowToastNotification("three");
        Assert.Equal("three", Assert.Single(host.Labels()).Text);
    }

    [Fact]
    public void Loading_view_closes_after_ten_seconds()
    {
        UIService.OpenLoadingActivity();
        host.RunSeconds(9.9);
        Assert.Equal(1, UIController.ActivitiesNotification.Count);
        host.RunSeconds(0.2);
        Assert.Equal(0, UIController.ActivitiesNotification.Count);
        UIService.OpenLoadingActivity();
        UIService.CloseLoadingActivity();
        Assert.Equal(0, UIController.ActivitiesNotification.Count);
    }

    [Fact]
    public void Loading_bar_moves_on_from_its_current_value()
    {
        var bar = host.Game.Interface.Add(new LoadingBar());
        bar.SetData(0, 0);
        Assert.Equal(0.046f, bar.Value, 3);
        bar.SetData(4, 1);
        host.RunSeconds(0.3);
        var valueBefore = bar.Value;
        bar.SetData(1, 1);
        host.RunFrames();
        Assert.InRange(valueBefore, 0.4f, 0.9f);
        Assert.Equal(valueBefore, bar.Value, 1);
        host.RunSeconds(1);
        Assert.Equal(0.284f, bar.Value, 3);
    }
}
