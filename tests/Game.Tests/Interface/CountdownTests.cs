namespace Game.Tests.Interface;

public sealed class CountdownTests : IDisposable
{
    private readonly TestHost host = new();
    private int finishCount;
    private int tickCount;

    public void Dispose() => host.Dispose();

    [Fact]
    public void Countdown_ends_once_and_can_restart_from_its_callback()
    {
        var countdown = host.Game.Interface.Add(new TimeRemainUI());
        countdown.SetData(TimeSpan.FromSeconds(3), Finish, onTick: () => tickCount++);
        Assert.Equal("00:03", ReadText(countdown));
        host.RunSeconds(1.5);
        Assert.Equal("00:02", ReadText(countdown));
        host.RunSeconds(10);
        Assert.Equal((2, 4, "00:00"), (finishCount, tickCount, ReadText(countdown)));

        // Starts the next countdown as soon as the first one has ended.
        void Finish()
        {
            if (++finishCount == 1)
            {
                countdown.SetData(TimeSpan.FromSeconds(3), Finish, onTick: () => tickCount++);
            }
        }
    }

    [Fact]
    public void Countdown_without_time_left_keeps_its_text_and_calls_nothing()
    {
        var countdown = host.Game.Interface.Add(new TimeRemainUI());
        countdown.SetData(TimeSpan.FromSeconds(30), () => finishCount++);
        countdown.SetData(TimeSpan.Zero, () => finishCount++);
        host.RunSeconds(60);
        Assert.Equal((0, "00:30"), (finishCount, ReadText(countdown)));
    }

    [Fact]
    public void Countdown_shows_the_correct_time_after_it_was_hidden_or_the_computer_slept()
    {
        var countdown = host.Game.Interface.Add(new TimeRemainUI());
        countdown.SetData(TimeSpan.FromHours(3), () => finishCount++);
        countdown.Active = false;
        host.Sleep(TimeSpan.FromHours(1));
        host.RunSeconds(5);
        countdown.Active = true;
        Assert.Equal("01:59:55", ReadText(countdown));
        host.Sleep(TimeSpan.FromHours(2));
        host.RunSeconds(2);
        Assert.Equal(1, finishCount);
    }

    [Theory]
    [InlineData(true, false, "#x_d 05:00:00")]
    [InlineData(true, true, "#x_d")]
    [InlineData(false, true, "53:00:00")]
    public void Countdown_shows_days_and_hours_as_configured(bool showDays, bool onlyDays, string expected)
    {
        var countdown = host.Game.Interface.Add(new TimeRemainUI());
        countdown.SetData(new TimeSpan(2, 5, 0, 0), showDays: showDays, onlyDays: onlyDays);
        Assert.Equal(expected, ReadText(countdown));
    }

    [Fact]
    public void Game_time_countdown_warns_in_its_last_seconds_until_time_is_added()
    {
        host.Game.Clock.Scale = 2;
        host.RunFrames();
        var countdown = host.Game.Interface.Add(new TimeRemainUiGameTime());
        countdown.SetData(TimeSpan.FromSeconds(20), () => finishCount++, warns: true);
        var normalStyle = countdown.Style;
        host.RunSeconds(1);
        Assert.Equal(normalStyle, countdown.Style);
        host.RunSeconds(2);
        Assert.NotEqual(normalStyle, countdown.Style);
        countdown.AddTime(TimeSpan.FromSeconds(20));
        host.RunSeconds(1);
        Assert.Equal(normalStyle, countdown.Style);
        host.RunSeconds(20);
        Assert.Equal((1, "00:00", normalStyle), (finishCount, countdown.Text.ToString(), countdown.Style));
        Assert.Equal(1, countdown.Scale.X);
    }

    private static string ReadText(TimeRemainUI countdown) => countdown.Find<NumberLabel>()!.Text.ToString();
}
