using TimeManager;

namespace Game.Tests.Common;

public sealed class TimeUpdateServiceTests : IDisposable
{
    private readonly TestHost host = new(now: new DateTime(2026, 5, 4, 23, 59, 57, DateTimeKind.Utc));
    private readonly TimeUpdateService timeUpdates = SingleBehaviour.Of<TimeUpdateService>();
    private readonly List<string> calls = [];

    public void Dispose() => host.Dispose();

    [Fact]
    public void Real_time_ticks_continue_while_the_game_is_paused()
    {
        var realTimeSubscriber = new Subscriber();
        var gameTimeSubscriber = new Subscriber();
        timeUpdates.RegisterUpdateRealTime(realTimeSubscriber);
        timeUpdates.RegisterUpdateInGameTime(gameTimeSubscriber);

        host.RunSeconds(10.5);
        Assert.Equal(10, realTimeSubscriber.CallCount);
        Assert.Equal(10, realTimeSubscriber.TotalTime);
        Assert.InRange(gameTimeSubscriber.CallCount, 35, 40);
        Assert.InRange(gameTimeSubscriber.TotalTime / gameTimeSubscriber.CallCount, 0.25, 0.27);

        // Together, the ticks cover all of the 10.5 seconds, except for the tick that is not due yet.
        Assert.InRange(gameTimeSubscriber.TotalTime, 10.2, 10.51);

        host.Game.Clock.Scale = 2;
        var callsBefore = gameTimeSubscriber.CallCount;
        host.RunSeconds(10);
        Assert.InRange(gameTimeSubscriber.CallCount - callsBefore, 66, 80);

        host.Game.Clock.Scale = 0;
        callsBefore = gameTimeSubscriber.CallCount;
        host.RunSeconds(10);
        Assert.InRange(gameTimeSubscriber.CallCount - callsBefore, 0, 1);
        Assert.Equal(30, realTimeSubscriber.CallCount);
    }

    [Fact]
    public void Subscribers_are_added_and_removed_between_ticks()
    {
        var registeredTwice = new Subscriber();
        timeUpdates.RegisterUpdateRealTime(registeredTwice);
        timeUpdates.RegisterUpdateRealTime(registeredTwice);
        var removedAtOnce = new Subscriber();
        timeUpdates.RegisterUpdateRealTime(removedAtOnce);
        timeUpdates.RemoveUpdateRealTime(removedAtOnce);
        var failing = new Subscriber { Called = () => throw new InvalidOperationException("This subscriber fails.") };
        timeUpdates.RegisterUpdateRealTime(failing);
        var removedOnCall = new Subscriber();
        removedOnCall.Called = () => timeUpdates.RemoveUpdateRealTime(removedOnCall);
        timeUpdates.RegisterUpdateRealTime(removedOnCall);

        host.RunSeconds(3.5);
        Assert.Equal((3, 0, 3, 1), (registeredTwice.CallCount, removedAtOnce.CallCount, failing.CallCount, removedOnCall.CallCount));
    }

    [Fact]
    public void New_day_is_published_once_however_far_the_clock_jumps()
    {
        WorldMessenger.Sub<NewDayMessage>(() => calls.Add("day"));
        WorldMessenger.Sub<ClockSetBackMessage>(() => calls.Add("back"));
        timeUpdates.RegisterUpdateRealTime(new Subscriber { Called = () => calls.Add("tick") });
        host.RunSeconds(5.5);
        Assert.Equal(["tick", "tick", "day", "tick", "tick", "tick"], calls);

        calls.Clear();
        TimeService.CheatTime = 3 * TimeConstant.SECONDS_OF_ONE_DAY;
        host.RunSeconds(2);
        Assert.Equal(["day", "tick", "tick"], calls);

        // The clock was ahead and is right again: a day that it had skipped still begins later.
        calls.Clear();
        TimeService.CheatTime = 0;
        host.RunSeconds(2);
        host.Sleep(TimeSpan.FromDays(2));
        host.RunSeconds(1);
        Assert.Equal(["back", "tick", "tick", "day", "tick"], calls);
    }

    private sealed class Subscriber : IUpdateRealTime, IUpdateInGameTime
    {
        public Action? Called { get; set; }

        public int CallCount { get; private set; }

        public float TotalTime { get; private set; }

        public void UpdateRealTime(float dt) => UpdateInGameTime(dt);

        public void UpdateInGameTime(float dt)
        {
            CallCount++;
            TotalTime += dt;
            Called?.Invoke();
        }
    }
}
