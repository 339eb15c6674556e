using System.Globalization;
using Xunit;

namespace Engine.Tests;

public class TimeTests
{
    [Theory]
    [InlineData(0, 0)]
    [InlineData(0.5, 25)]
    [InlineData(1, 50)]
    [InlineData(2, 100)]
    public void Higher_speed_runs_more_physics_steps_of_the_same_length(float scale, int expected)
    {
        using var host = new TestHost();
        var stepCount = 0;
        var times = new List<double>();
        host.Game.Clock.Scale = scale;
        host.Root.Add(new CallRecorder("")
        {
            OnCall = (_, call) =>
            {
                if (call == "step")
                {
                    stepCount++;
                    Assert.Equal(Clock.StepSeconds, host.Game.Clock.Delta);
                    times.Add(host.Game.Clock.Time);
                }
            },
        });

        host.RunFrames(60);
        Assert.Equal(expected, stepCount);
        Assert.Equal(scale, host.Game.Clock.Time, 0.001);
        Assert.Equal(1, host.Game.Clock.RealTime, 0.001);
        Assert.All(times, (time, index) => Assert.Equal((index + 1) * Clock.StepSeconds, time, 0.001));

        // A frame counts for 0.1 s at most, so that the time for which a machine slept is left out.
        host.Game.RunFrame(3600);
        host.Game.RunFrame(double.NaN);
        Assert.Equal(1.1, host.Game.Clock.RealTime, 0.001);
    }

    [Fact]
    public void Switching_off_an_object_ends_its_coroutines_and_timers_but_no_awaited_delays()
    {
        using var host = new TestHost();
        var sceneObject = host.Root.Add(new SceneObject());
        var component = sceneObject.Add(new CallRecorder(""));
        var coroutine = component.StartCoroutine(CountUp());
        sceneObject.After(0.05, () => host.Calls.Add("timer"));
        component.After(0.15, () => host.Calls.Add("late timer"));
        Wait().Forget();

        host.RunFrames(2, 0.05);
        sceneObject.Active = false;
        Assert.Equal("1 2 timer 3 closed", host.TakeCalls());
        Assert.False(coroutine.IsRunning);

        sceneObject.Active = true;
        host.RunFrames(4, 0.05);
        Assert.Equal("delay", host.TakeCalls());

        sceneObject.Active = false;
        Assert.False(sceneObject.After(0, () => host.Calls.Add("never")).IsRunning);
        host.RunFrames(2);
        Assert.Empty(host.Calls);

        IEnumerator<Wait> CountUp()
        {
            try
            {
                for (var i = 1; ; i++)
                {
                    host.Calls.Add(i.ToString(CultureInfo.InvariantCulture));
                    yield return Engine.Wait.Seconds(0.05);
                }
            }
            finally
            {
                host.Calls.Add("closed");
            }
        }

        async Task Wait()
        {
            await GameTask.Delay(0.15);
            host.Calls.Add("delay");
        }
    }

    [Fact]
    public void Timers_that_end_in_one_frame_are_called_in_the_order_of_their_times()
    {
        using var host = new TestHost();
        host.Root.After(0.09, () => host.Calls.Add("c"));
        host.Root.After(0.02, () => host.Calls.Add("a"));
        host.Root.After(0.05, () => host.Calls.Add("b"));
        host.Game.Clock.Scale = 2;
        host.Root.After(0.18, () => host.Calls.Add("d"), realTime: true);

        host.Game.RunFrame(0.1);
        Assert.Equal("a b c", host.TakeCalls());
        host.Game.RunFrame(0.1);
        Assert.Equal("d", host.TakeCalls());
    }

    [Fact]
    public void Awaited_tasks_resume_on_the_thread_of_the_game()
    {
        using var host = new TestHost();
        var gameThread = Environment.CurrentManagedThreadId;
        var awaitedWork = Work();
        var failingTask = Fail();
        failingTask.Forget();
        for (var i = 0; i < 500 && !awaitedWork.IsCompleted; i++)
        {
            host.Game.RunFrame(0.01);
            Thread.Sleep(1);
        }

        Assert.Equal("1 back back", host.TakeCalls());
        Assert.Contains("lost", Assert.Single(host.TakeErrors()));

        async Task Work()
        {
            await GameTask.NextFrame();
            host.Calls.Add($"{host.Game.Clock.Frame}");
            await Task.Run(() => Thread.Sleep(5));
            Check();
            await Task.Delay(5);
            Check();
        }

        void Check() => host.Calls.Add(Environment.CurrentManagedThreadId == gameThread ? "back" : "lost");

        static async Task Fail()
        {
            await GameTask.NextFrame();
            throw new InvalidOperationException("lost");
        }
    }

    [Fact]
    public void NextFrame_ends_in_the_following_frame_from_every_callback()
    {
        using var host = new TestHost();
        host.Root.Add(new CallRecorder("")
        {
            OnCall = (_, call) =>
            {
                if (host.Game.Clock.Frame == 1 && call is "started" or "step" or "update")
                {
                    Wait(call).Forget();
                }
            },
        });

        host.Game.RunFrame(0.02);
        Assert.Empty(host.Calls);
        host.Game.RunFrame(0.001);
        Assert.Equal("started step update", host.TakeCalls());

        async Task Wait(string call)
        {
            await GameTask.NextFrame();
            host.Calls.Add(call);
        }
    }

    [Fact]
    public void Cancelled_waits_and_a_delay_of_NaN_end_at_once()
    {
        using var host = new TestHost();
        using var source = new CancellationTokenSource();
        var cancelledDelay = GameTask.Delay(10, source.Token);
        var cancelledCondition = GameTask.Until(() => false, source.Token);
        Assert.True(GameTask.Delay(double.NaN).IsCompleted);
        var otherDelay = GameTask.Delay(0.01);

        source.Cancel();
        Assert.True(cancelledDelay.IsCanceled && cancelledCondition.IsCanceled);
        host.Game.RunFrame(0.02);
        Assert.True(otherDelay.IsCompletedSuccessfully);
    }

    [Fact]
    public void Lifetime_is_cancelled_when_the_object_is_destroyed()
    {
        using var host = new TestHost();
        var sceneObject = host.Root.Add(new SceneObject());
        sceneObject.Lifetime.Register(() => host.Calls.Add("released"));
        var wait = GameTask.Delay(10, sceneObject.Lifetime);

        sceneObject.Active = false;
        Assert.False(wait.IsCompleted);
        sceneObject.Destroy();
        Assert.True(wait.IsCanceled && sceneObject.Lifetime.IsCancellationRequested);
        Assert.Equal("released", host.TakeCalls());
    }
}
