using Xunit;

namespace Engine.Tests;

public class FigureTests
{
    private const string Motions = """
        "blow": { "length": 0.5, "parts": {}, "events": [
            { "time": 0.2, "name": "raise" }, { "time": 0.3, "name": "attack" }, { "time": 0.3, "name": "shake" } ] },
        "steps": { "length": 0.4, "loop": true, "parts": {}, "events": [
            { "time": 0, "name": "left" }, { "time": 0.2, "name": "right" } ] },
        "idle": { "length": 1, "loop": true, "parts": {} }
        """;

    private readonly Figure figure = Puppet.Make(Motions);
    private readonly List<string> told = new(1000);

    public FigureTests()
    {
        figure.EventRaised += (_, name) => told.Add(name);
        figure.MotionStarted += _ => told.Add("start");
    }

    [Theory]
    [InlineData(1, 0.1f)]
    [InlineData(5, 0.02f)]
    [InlineData(50, 0.002f)]
    [InlineData(50, 1)]
    public void Nothing_is_passed_over_however_fast_it_plays(float speed, float frame)
    {
        figure.Speed = speed;
        figure.Play("blow").OnEnd(() => told.Add("end"));
        figure.Queue("steps", loop: false).OnEnd(() => told.Add("end of steps"));
        for (var passed = 0f; passed * speed < 1.5f; passed += frame)
        {
            figure.Advance(frame);
        }

        Assert.Equal(["start", "raise", "attack", "shake", "end", "start", "left", "right", "end of steps"], told);
    }

    [Fact]
    public void Every_round_of_a_loop_raises_its_events()
    {
        figure.Play("steps");
        figure.Advance(1.1f);

        Assert.Equal(["start", "left", "right", "left", "right", "left", "right"], told);
    }

    // A listener may end the motion whose events it hears. The remaining events of that motion must not be raised then.
    [Theory]
    [InlineData("another motion", "start raise start")]
    [InlineData("clear", "start raise")]
    [InlineData("reset", "start raise")]
    [InlineData("freeze", "start raise")]
    [InlineData("leave", "start raise")]
    [InlineData("queue", "start raise attack shake end start")]
    public void Listeners_may_do_what_they_like(string deed, string expected)
    {
        figure.EventRaised += (_, name) =>
        {
            if (name != "raise")
            {
                return;
            }

            switch (deed)
            {
                case "another motion": figure.Play("steps"); break;
                case "clear": figure.Clear(Figure.Body); break;
                case "reset": figure.Reset(); break;
                case "freeze": figure.Speed = 0; break;
                case "leave": figure.StopAdvancing(); break;
                case "queue": figure.Queue("idle"); break;
            }
        };

        figure.Play("blow").OnEnd(() => told.Add("end"));
        figure.Advance(1);

        Assert.Equal(expected, string.Join(' ', told));
    }

    [Fact]
    public void End_may_start_the_same_motion_again()
    {
        var blows = 0;
        Strike();
        figure.Advance(10);
        Assert.Equal(2, blows);

        void Strike()
        {
            blows++;
            figure.Play("blow").OnEnd(Strike);
        }
    }

    [Fact]
    public void Queued_motion_waits_for_the_end_of_the_round_and_its_delay()
    {
        figure.Play("idle");
        figure.Queue("blow", delay: 1.5f).OnEnd(() => told.Add("end"));
        figure.Advance(1.9f);
        Assert.True(figure.Shows("idle"));

        figure.Advance(0.2f);
        Assert.True(figure.Shows("blow"));
        figure.Advance(1);
        Assert.True(figure.Shows("blow"));
        Assert.Equal("end", told[^1]);
    }

    [Fact]
    public void Missing_motion_ends_like_any_other()
    {
        var ended = false;
        Assert.False(figure.Has("yodel"));
        figure.Play("yodel").OnEnd(() => ended = true);

        figure.Advance(1);

        Assert.True(ended);
        Assert.False(figure.Play("").Exists);
    }

    [Fact]
    public void Warm_figure_allocates_nothing()
    {
        figure.Play("idle");
        Play(200);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Play(1000);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);

        void Play(int frames)
        {
            told.Clear();
            for (var i = 0; i < frames; i++)
            {
                figure.Advance(1 / 60f);
                if (i % 50 == 0)
                {
                    figure.Play("blow");
                    figure.Queue("idle");
                }

                figure.SlotPosition("wrist");
            }

            told.Clear();
        }
    }
}
