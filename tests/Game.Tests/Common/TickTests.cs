using TimeManager;

namespace Game.Tests.Common;

public sealed class TickTests : IDisposable
{
    private readonly Stage host = new(now: new DateTime(2026, 5, 4, 23, 59, 57, DateTimeKind.Utc));
    private readonly TimeUpdateService ticks = SingleBehaviour.Of<TimeUpdateService>();
    private readonly List<string> heard = [];

    public void Dispose() => host.Dispose();

    [Fact]
    public void Real_time_runs_on_while_the_game_stands_still()
    {
        var real = new Listener();
        var game = new Listener();
        ticks.RegisterUpdateRealTime(real);
        ticks.RegisterUpdateInGameTime(game);

        host.Seconds(10.5);
        Assert.Equal(10, real.Calls);
        Assert.Equal(10, real.Time);
        Assert.InRange(game.Calls, 35, 40);
        Assert.InRange(game.Time / game.Calls, 0.25, 0.27);

        // The ticks add up to the whole time.
        Assert.InRange(game.Time, 10.2, 10.51);

        host.Game.Clock.Scale = 2;
        var before = game.Calls;
        host.Seconds(10);
        Assert.InRange(game.Calls - before, 66, 80);

        host.Game.Clock.Scale = 0;
        before = game.Calls;
        host.Seconds(10);
        Assert.InRange(game.Calls - before, 0, 1);
        Assert.Equal(30, real.Calls);
    }

    [Fact]
    public void Listeners_come_and_go_between_ticks()
    {
        var twice = new Listener();
        ticks.RegisterUpdateRealTime(twice);
        ticks.RegisterUpdateRealTime(twice);
        var never = new Listener();
        ticks.RegisterUpdateRealTime(never);
        ticks.RemoveUpdateRealTime(never);
        var failing = new Listener { Called = () => throw new InvalidOperationException("a fault") };
        ticks.RegisterUpdateRealTime(failing);
        var once = new Listener();
        once.Called = () => ticks.RemoveUpdateRealTime(once);
        ticks.RegisterUpdateRealTime(once);

        host.Seconds(3.5);
        Assert.Equal((3, 0, 3, 1), (twice.Calls, never.Calls, failing.Calls, once.Calls));
    }

    [Fact]
    public void Midnight_passes_once_however_far_the_clock_jumps()
    {
        WorldMessenger.Sub<NewDayMessage>(() => heard.Add("day"));
        WorldMessenger.Sub<ClockSetBackMessage>(() => heard.Add("back"));
        ticks.RegisterUpdateRealTime(new Listener { Called = () => heard.Add("tick") });
        host.Seconds(5.5);
        Assert.Equal(["tick", "tick", "day", "tick", "tick", "tick"], heard);

        heard.Clear();
        TimeService.CheatTime = 3 * TimeConstant.SECONDS_OF_ONE_DAY;
        host.Seconds(2);
        Assert.Equal(["day", "tick", "tick"], heard);

        // The clock was ahead and is right again: the days that it had skipped still begin.
        heard.Clear();
        TimeService.CheatTime = 0;
        host.Seconds(2);
        host.Sleep(TimeSpan.FromDays(2));
        host.Seconds(1);
        Assert.Equal(["back", "tick", "tick", "day", "tick"], heard);
    }

    private sealed class Listener : IUpdateRealTime, IUpdateInGameTime
    {
        public Action? Called { get; set; }

        public int Calls { get; private set; }

        public float Time { get; private set; }

        public void UpdateRealTime(float dt) => UpdateInGameTime(dt);

        public void UpdateInGameTime(float dt)
        {
            Calls++;
            Time += dt;
            Called?.Invoke();
        }
    }
}
