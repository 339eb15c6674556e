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
    public void Double_speed_means_more_physics_steps_not_longer_ones(float scale, int expected)
    {
        using var stage = new Stage();
        var steps = 0;
        var times = new List<double>();
        stage.Game.Clock.Scale = scale;
        stage.Root.Add(new Witness("")
        {
            React = (_, what) =>
            {
                if (what == "step")
                {
                    steps++;
                    Assert.Equal(Clock.Step, stage.Game.Clock.Delta);
                    times.Add(stage.Game.Clock.Time);
                }
            },
        });

        stage.Frames(60);
        Assert.Equal(expected, steps);
        Assert.Equal(scale, stage.Game.Clock.Time, 0.001);
        Assert.Equal(1, stage.Game.Clock.RealTime, 0.001);
        Assert.All(times, (time, index) => Assert.Equal((index + 1) * Clock.Step, time, 0.001));

        // A frame counts for 0.1 s at most, so that the time for which a machine slept is left out.
        stage.Game.Frame(3600);
        stage.Game.Frame(double.NaN);
        Assert.Equal(1.1, stage.Game.Clock.RealTime, 0.001);
    }

    [Fact]
    public void Routines_and_timers_die_with_the_switch_of_their_object_and_awaited_delays_do_not()
    {
        using var stage = new Stage();
        var one = stage.Root.Add(new SceneObject());
        var part = one.Add(new Witness(""));
        var routine = part.StartCoroutine(Count());
        one.After(0.05, () => stage.Done.Add("timer"));
        part.After(0.15, () => stage.Done.Add("late timer"));
        Wait().Forget();

        stage.Frames(2, 0.05);
        one.Active = false;
        Assert.Equal("1 2 timer 3 closed", stage.Take());
        Assert.False(routine.IsRunning);

        one.Active = true;
        stage.Frames(4, 0.05);
        Assert.Equal("delay", stage.Take());

        one.Active = false;
        Assert.False(one.After(0, () => stage.Done.Add("never")).IsRunning);
        stage.Frames(2);
        Assert.Empty(stage.Done);

        IEnumerator<Wait> Count()
        {
            try
            {
                for (var i = 1; ; i++)
                {
                    stage.Done.Add(i.ToString(CultureInfo.InvariantCulture));
                    yield return Engine.Wait.Seconds(0.05);
                }
            }
            finally
            {
                stage.Done.Add("closed");
            }
        }

        async Task Wait()
        {
            await GameTask.Delay(0.15);
            stage.Done.Add("delay");
        }
    }

    [Fact]
    public void Timers_that_end_in_one_frame_end_in_the_order_in_which_they_fell_due()
    {
        using var stage = new Stage();
        stage.Root.After(0.09, () => stage.Done.Add("c"));
        stage.Root.After(0.02, () => stage.Done.Add("a"));
        stage.Root.After(0.05, () => stage.Done.Add("b"));
        stage.Game.Clock.Scale = 2;
        stage.Root.After(0.18, () => stage.Done.Add("d"), realTime: true);

        stage.Game.Frame(0.1);
        Assert.Equal("a b c", stage.Take());
        stage.Game.Frame(0.1);
        Assert.Equal("d", stage.Take());
    }

    [Fact]
    public void Awaited_work_resumes_on_the_thread_of_the_game_within_a_frame()
    {
        using var stage = new Stage();
        var thread = Environment.CurrentManagedThreadId;
        var work = Work();
        var failing = Fail();
        failing.Forget();
        for (var i = 0; i < 500 && !work.IsCompleted; i++)
        {
            stage.Game.Frame(0.01);
            Thread.Sleep(1);
        }

        Assert.Equal("1 back back", stage.Take());
        Assert.Contains("lost", Assert.Single(stage.TakeErrors()));

        async Task Work()
        {
            await GameTask.NextFrame();
            stage.Done.Add($"{stage.Game.Clock.Frame}");
            await Task.Run(() => Thread.Sleep(5));
            Check();
            await Task.Delay(5);
            Check();
        }

        void Check() => stage.Done.Add(Environment.CurrentManagedThreadId == thread ? "back" : "lost");

        static async Task Fail()
        {
            await GameTask.NextFrame();
            throw new InvalidOperationException("lost");
        }
    }

    [Fact]
    public void The_next_frame_is_the_next_one_from_wherever_it_is_awaited()
    {
        using var stage = new Stage();
        stage.Root.Add(new Witness("")
        {
            React = (_, what) =>
            {
                if (stage.Game.Clock.Frame == 1 && what is "started" or "step" or "update")
                {
                    Wait(what).Forget();
                }
            },
        });

        stage.Game.Frame(0.02);
        Assert.Empty(stage.Done);
        stage.Game.Frame(0.001);
        Assert.Equal("started step update", stage.Take());

        async Task Wait(string what)
        {
            await GameTask.NextFrame();
            stage.Done.Add(what);
        }
    }

    [Fact]
    public void A_cancelled_wait_ends_at_once_and_a_senseless_one_holds_nobody_up()
    {
        using var stage = new Stage();
        using var source = new CancellationTokenSource();
        var cancelled = GameTask.Delay(10, source.Token);
        var never = GameTask.Until(() => false, source.Token);
        Assert.True(GameTask.Delay(double.NaN).IsCompleted);
        var other = GameTask.Delay(0.01);

        source.Cancel();
        Assert.True(cancelled.IsCanceled && never.IsCanceled);
        stage.Game.Frame(0.02);
        Assert.True(other.IsCompletedSuccessfully);
    }

    [Fact]
    public void What_belongs_to_an_object_ends_when_it_is_destroyed()
    {
        using var stage = new Stage();
        var one = stage.Root.Add(new SceneObject());
        one.Lifetime.Register(() => stage.Done.Add("released"));
        var wait = GameTask.Delay(10, one.Lifetime);

        one.Active = false;
        Assert.False(wait.IsCompleted);
        one.Destroy();
        Assert.True(wait.IsCanceled && one.Lifetime.IsCancellationRequested);
        Assert.Equal("released", stage.Take());
    }
}
