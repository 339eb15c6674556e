using SleepMode;

namespace Game.Tests.Home;

public sealed class SleepTests : IDisposable
{
    private const double Limit = 600;
    private readonly Stage stage = new();

    public SleepTests()
    {
        stage.Begin("en");
        SingleBehaviour.Of<SleepModeManager>().Initialize();
    }

    private static bool IsAsleep => UIController.ActivitySleepMode.Find(ActivityType.activity_sleep_mode) is not null;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_game_left_alone_goes_to_sleep_and_a_slide_wakes_it()
    {
        stage.Seconds(Limit - 1);
        Assert.False(SleepModeManager.IsPlayerPresent);
        stage.Tap(new Vector2(500, 500));
        Assert.True(SleepModeManager.IsPlayerPresent);
        stage.Seconds(Limit - 1);
        Assert.False(IsAsleep);
        stage.Seconds(2);
        Assert.True(IsAsleep);

        // There is no charge to show, as this device has no battery.
        Assert.DoesNotContain(stage.Texts(), static label => label.Text.EndsWith('%'));

        Slide(500);
        UIService.OnAndroidBackButtonTrigger().Forget();
        stage.Seconds(Limit + 1);
        Assert.True(IsAsleep);
        Slide(900);
        Assert.False(IsAsleep);

        stage.Seconds(Limit - 1);
        Assert.False(IsAsleep);
        stage.Seconds(2);
        Assert.True(IsAsleep);
    }

    [Fact]
    public void Who_does_not_want_it_is_left_in_peace_and_can_still_ask_for_it()
    {
        PlayerService.SettingService.ChangeAutoSleep(false);
        stage.Seconds(Limit + 1);
        Assert.False(IsAsleep);
        SingleBehaviour.Of<SleepModeManager>().EnterSleepMode();
        Assert.True(IsAsleep);
    }

    [Fact]
    public void A_minimised_game_is_awake_when_it_comes_back()
    {
        stage.Seconds(Limit - 1);
        stage.Game.Pause();
        stage.Seconds(Limit);
        stage.Game.Resume();
        stage.Seconds(2);
        Assert.False(IsAsleep);
    }

    private void Slide(float way)
    {
        var handle = stage.Nodes().OfType<SliderUnlock>().Single().Center;
        stage.Drag(handle, handle with { X = handle.X + way });
        stage.Seconds(0.5);
    }
}
