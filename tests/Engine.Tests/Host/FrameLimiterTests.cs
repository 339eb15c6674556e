using Xunit;

namespace Engine.Tests;

public class FrameLimiterTests
{
    private readonly FrameLimiter limiter = new(60);

    /// <summary>
    /// Simulates frames that take the given seconds, and returns the seconds of all frames with the sleep between them.
    /// </summary>
    private double SimulateFrames(double start, params double[] workSeconds)
    {
        var now = start + limiter.GetSleepTime(start);
        start = now;
        foreach (var seconds in workSeconds)
        {
            now += seconds;
            now += limiter.GetSleepTime(now);
        }

        return now - start;
    }

    [Fact]
    public void Short_frames_run_sixty_times_per_second() =>
        Assert.Equal(1, SimulateFrames(1000, [.. Enumerable.Range(0, 60).Select(i => i % 3 * 0.005)]), 6);

    [Fact]
    public void After_a_slightly_late_frame_the_next_comes_earlier() =>
        Assert.Equal(3 / 60.0, SimulateFrames(1000, 0.020, 0.005, 0.001), 6);

    [Fact]
    public void Frames_missed_in_a_long_delay_are_not_made_up_for() =>
        Assert.Equal(0.5 + (2 / 60.0), SimulateFrames(1000, 0.5, 0.001, 0.001), 6);

    [Fact]
    public void Frames_that_take_too_long_follow_without_sleep() =>
        Assert.Equal(1, SimulateFrames(1000, [.. Enumerable.Repeat(0.05, 20)]), 6);

    [Fact]
    public void A_new_rate_applies_from_the_next_frame()
    {
        SimulateFrames(1000, 0.001);
        limiter.FrameRate = 20;
        Assert.Equal(2 / 20.0, SimulateFrames(1000 + (2 / 60.0), 0.001, 0.001), 6);
        limiter.FrameRate = 60;
        Assert.Equal(2 / 60.0, SimulateFrames(1001, 0.001, 0.001), 6);
    }
}
