using SleepMode;

namespace Game.Tests.Home;

public sealed class SleepTests : IDisposable
{
    private const double SleepDelay = 600;
    private readonly TestHost host = new();

    public SleepTests()
    {
        host.StartAsNewPlayer("en");
        SingleBehaviour.Of<SleepModeManager>().Initialize();
    }

    private static bool IsSleepModeOn => UIController.ActivitySleepMode.Find(ActivityType.activity_sleep_mode) is not null;

    public void Dispose() => host.Dispose();

    [Fact]
    public void Sleep_mode_begins_without_input_and_ends_with_the_slider()
    {
        host.RunSeconds(SleepDelay - 1);
        Assert.False(SleepModeManager.IsPlayerPresent);
        host.Click(new Vector2(500, 500));
        Assert.True(SleepModeManager.IsPlayerPresent);
        host.RunSeconds(SleepDelay - 1);
        Assert.False(IsSleepModeOn);
        host.RunSeconds(2);
        Assert.True(IsSleepModeOn);

        // There is no charge to show, as this device has no battery.
        Assert.DoesNotContain(host.Labels(), static label => label.Text.EndsWith('%'));

        DragSlider(500);
        UIService.OnAndroidBackButtonTrigger().Forget();
        host.RunSeconds(SleepDelay + 1);
        Assert.True(IsSleepModeOn);
        DragSlider(900);
        Assert.False(IsSleepModeOn);

        host.RunSeconds(SleepDelay - 1);
        Assert.False(IsSleepModeOn);
        host.RunSeconds(2);
        Assert.True(IsSleepModeOn);
    }

    [Fact]
    public void Sleep_mode_can_be_started_by_hand_if_the_automatic_one_is_off()
    {
        PlayerService.SettingService.ChangeAutoSleep(false);
        host.RunSeconds(SleepDelay + 1);
        Assert.False(IsSleepModeOn);
        SingleBehaviour.Of<SleepModeManager>().EnterSleepMode();
        Assert.True(IsSleepModeOn);
    }

    [Fact]
    public void Second_finger_on_the_slider_does_not_move_it()
    {
        SingleBehaviour.Of<SleepModeManager>().EnterSleepMode();
        host.RunSeconds(1);
        var handle = host.Nodes().OfType<SliderUnlock>().Single();
        var start = handle.Center;
        var halfway = start + new Vector2(400, 0);
        host.Game.Input.Down(start, 1);
        host.RunFrames();
        host.Game.Input.Move(halfway, 1);
        host.RunFrames();
        host.Game.Input.Down(halfway, 2);
        host.RunFrames();
        host.Game.Input.Move(halfway + Vector2.UnitX, 1);
        host.RunFrames();
        Assert.Equal(401, handle.Position.X, 0.1f);

        host.Game.Input.Up(halfway, 2);
        host.Game.Input.Up(halfway, 1);
        host.RunSeconds(1);
        Assert.True(IsSleepModeOn);
        Assert.Equal(start, handle.Center);
    }

    [Fact]
    public void The_clock_follows_a_player_who_travels()
    {
        const string ZoneVariable = "TZ";
        Assert.SkipUnless(File.Exists("/usr/share/zoneinfo/Asia/Tokyo"), "Only Linux and macOS read the time zone from a variable.");
        var zone = Environment.GetEnvironmentVariable(ZoneVariable);
        try
        {
            Environment.SetEnvironmentVariable(ZoneVariable, "Etc/UTC");
            SingleBehaviour.Of<SleepModeManager>().EnterSleepMode();
            host.RunSeconds(2);
            Assert.Contains(host.Labels(), static label => label.Text == "12:00");
            Environment.SetEnvironmentVariable(ZoneVariable, "Asia/Tokyo");
            host.RunSeconds(60);
            Assert.Contains(host.Labels(), static label => label.Text == "21:01");
        }
        finally
        {
            Environment.SetEnvironmentVariable(ZoneVariable, zone);
            TimeZoneInfo.ClearCachedData();
        }
    }

    [Fact]
    public void Time_while_minimised_does_not_count_for_the_sleep_mode()
    {
        host.RunSeconds(SleepDelay - 1);
        host.Game.Pause();
        host.RunSeconds(SleepDelay);
        host.Game.Resume();
        host.RunSeconds(2);
        Assert.False(IsSleepModeOn);
    }

    private void DragSlider(float distance)
    {
        var handle = host.Nodes().OfType<SliderUnlock>().Single().Center;
        host.Drag(handle, handle with { X = handle.X + distance });
        host.RunSeconds(0.5);
    }
}
