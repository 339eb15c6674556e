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

    private static bool IsSleepModeOn => UIController.ActivitySleepMode.Find(ActivityType.activity_sleep_mode) is not null;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Sleep_mode_begins_without_input_and_ends_with_the_slider()
    {
        stage.Seconds(Limit - 1);
        Assert.False(SleepModeManager.IsPlayerPresent);
        stage.Tap(new Vector2(500, 500));
        Assert.True(SleepModeManager.IsPlayerPresent);
        stage.Seconds(Limit - 1);
        Assert.False(IsSleepModeOn);
        stage.Seconds(2);
        Assert.True(IsSleepModeOn);

        // There is no charge to show, as this device has no battery.
        Assert.DoesNotContain(stage.Texts(), static label => label.Text.EndsWith('%'));

        Slide(500);
        UIService.OnAndroidBackButtonTrigger().Forget();
        stage.Seconds(Limit + 1);
        Assert.True(IsSleepModeOn);
        Slide(900);
        Assert.False(IsSleepModeOn);

        stage.Seconds(Limit - 1);
        Assert.False(IsSleepModeOn);
        stage.Seconds(2);
        Assert.True(IsSleepModeOn);
    }

    [Fact]
    public void Sleep_mode_can_be_started_by_hand_if_the_automatic_one_is_off()
    {
        PlayerService.SettingService.ChangeAutoSleep(false);
        stage.Seconds(Limit + 1);
        Assert.False(IsSleepModeOn);
        SingleBehaviour.Of<SleepModeManager>().EnterSleepMode();
        Assert.True(IsSleepModeOn);
    }

    [Fact]
    public void Time_while_minimised_does_not_count_for_the_sleep_mode()
    {
        stage.Seconds(Limit - 1);
        stage.Game.Pause();
        stage.Seconds(Limit);
        stage.Game.Resume();
        stage.Seconds(2);
        Assert.False(IsSleepModeOn);
    }

    private void Slide(float distance)
    {
        var handle = stage.Nodes().OfType<SliderUnlock>().Single().Center;
        stage.Drag(handle, handle with { X = handle.X + distance });
        stage.Seconds(0.5);
    }
}
