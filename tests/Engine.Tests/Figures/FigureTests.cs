/*
 * Tests how a Figure plays, queues and ends motions, with one list that records their events in
 * order. The constructor attaches the listeners for events and starts, and tests add "end" through
 * OnEnd. Time passes only through Advance, so a test decides how much of a motion a single call
 * covers.
 */
using Xunit;

namespace Engine.Tests;

public class FigureTests
{
    /// <summary>
    /// "attack" and "shake" share a time, so tests also see that such events keep their order in
    /// the file. "left" at time 0 has to be raised as soon as its motion runs.
    /// </summary>
    private const string Motions = """
        "blow": { "length": 0.5, "parts": {}, "events": [
            { "time": 0.2, "name": "raise" }, { "time": 0.3, "name": "attack" }, { "time": 0.3, "name": "shake" } ] },
        "steps": { "length": 0.4, "loop": true, "parts": {}, "events": [
            { "time": 0, "name": "left" }, { "time": 0.2, "name": "right" } ] },
        "idle": { "length": 1, "loop": true, "parts": {} }
        """;

    private readonly Figure figure = TestFigure.Make(Motions);
    /// <summary>
    /// The capacity is set in advance, so the list need not grow while the last test counts
    /// allocated bytes.
    /// </summary>
    private readonly List<string> events = new(1000);

    public FigureTests()
    {
        figure.EventRaised += (_, name) => events.Add(name);
        figure.MotionStarted += _ => events.Add("start");
    }

    [Theory]
    [InlineData(1, 0.1f)]
    [InlineData(5, 0.02f)]
    [InlineData(50, 0.002f)]
    [InlineData(50, 1)]
    public void All_events_are_raised_at_any_speed_and_frame_rate(float speed, float frameSeconds)
    {
        figure.Speed = speed;
        figure.Play("blow").OnEnd(() => events.Add("end"));
        // The file lets "steps" loop. Here loop: false overrides that, since otherwise it would
        // not reach its end.
        figure.Queue("steps", loop: false).OnEnd(() => events.Add("end of steps"));
        // Both motions take 0.9 seconds together, and the loop covers at least 1.5. The first
        // three cases advance the motion by 0.1 seconds a frame. The last covers 50 seconds in one
        // call, so time left over from "blow" must carry on into the queued "steps".
        for (var passed = 0f; passed * speed < 1.5f; passed += frameSeconds)
        {
            figure.Advance(frameSeconds);
        }

        Assert.Equal(["start", "raise", "attack", "shake", "end", "start", "left", "right", "end of steps"], events);
    }

    [Fact]
    public void Loop_raises_its_events_in_each_cycle()
    {
        figure.Play("steps");
        figure.Advance(1.1f);

        // Cycles start at 0, 0.4 and 0.8 seconds, and "right" follows 0.2 later, the last time at
        // 1.0.
        Assert.Equal(["start", "left", "right", "left", "right", "left", "right"], events);
    }

    // If a listener ends the motion, its remaining events must not be raised.
    [Theory]
    [InlineData("another motion", "start raise start")]
    [InlineData("clear", "start raise")]
    [InlineData("reset", "start raise")]
    [InlineData("freeze", "start raise")]
    [InlineData("leave", "start raise")]
    [InlineData("queue", "start raise attack shake end start")]
    public void Listeners_can_change_the_motion_during_its_events(string change, string expected)
    {
        // This listener runs after that of the constructor, so "raise" is already recorded when
        // the motion changes.
        figure.EventRaised += (_, name) =>
        {
            if (name != "raise")
            {
                return;
            }

            switch (change)
            {
                case "another motion": figure.Play("steps"); break;
                case "clear": figure.Clear(Figure.BodyTrack); break;
                case "reset": figure.Reset(); break;
                case "freeze": figure.Speed = 0; break;
                case "leave": figure.StopAdvancing(); break;
                case "queue": figure.Queue("idle"); break;
            }
        };

        figure.Play("blow").OnEnd(() => events.Add("end"));
        figure.Advance(1);

        // In the case "another motion" not even "left" at time 0 is raised: a motion that a
        // listener plays gets nothing of the time left in this call. Motions that are replaced or
        // stopped do not call OnEnd either.
        Assert.Equal(expected, string.Join(' ', events));
    }

    [Fact]
    public void OnEnd_can_start_the_same_motion_again()
    {
        var strikeCount = 0;
        Strike();
        figure.Advance(10);
        // Ten seconds would be enough for 20 blows, but a motion started in OnEnd has to wait for
        // the next Advance. This also keeps a listener that restarts its motion from running on
        // within one call.
        Assert.Equal(2, strikeCount);

        void Strike()
        {
            strikeCount++;
            figure.Play("blow").OnEnd(Strike);
        }
    }

    [Fact]
    public void Queued_motion_starts_after_the_cycle_and_its_delay()
    {
        figure.Play("idle");
        figure.Queue("blow", delay: 1.5f).OnEnd(() => events.Add("end"));
        // The delay ends at 1.5 seconds, within the second cycle of "idle". The switch waits for
        // the end of that cycle at 2.0, so it lies between the checks at 1.9 and 2.1.
        figure.Advance(1.9f);
        Assert.True(figure.IsShowing("idle"));

        figure.Advance(0.2f);
        Assert.True(figure.IsShowing("blow"));
        figure.Advance(1);
        // "blow" ended at about 2.5 seconds. With nothing queued after it, the figure goes on
        // showing it.
        Assert.True(figure.IsShowing("blow"));
        Assert.Equal("end", events[^1]);
    }

    [Fact]
    public void Missing_motion_still_calls_OnEnd()
    {
        var hasEnded = false;
        Assert.False(figure.Has("yodel"));
        // The listener is attached after Play returns, so the end of a missing motion must come
        // later, in Advance. Code that waits for the end is thus not stuck.
        figure.Play("yodel").OnEnd(() => hasEnded = true);

        figure.Advance(1);

        Assert.True(hasEnded);
        Assert.False(figure.Play("").Exists);
    }

    [Fact]
    public void Playing_motions_allocates_nothing()
    {
        figure.Play("idle");
        // This first run pays for what is allocated only once. The counter covers just the current
        // thread, so tests on other threads do not disturb it.
        PlayFrames(200);
        var allocatedBefore = GC.GetAllocatedBytesForCurrentThread();
        PlayFrames(1000);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - allocatedBefore);

        void PlayFrames(int frames)
        {
            events.Clear();
            for (var i = 0; i < frames; i++)
            {
                figure.Advance(1 / 60f);
                // 50 frames take 0.83 seconds and "blow" only 0.5, so the queued "idle" starts
                // within each round and the change of motions is measured too.
                if (i % 50 == 0)
                {
                    figure.Play("blow");
                    figure.Queue("idle");
                }

                figure.SlotPosition("wrist");
            }

            events.Clear();
        }
    }
}
