using Xunit;

namespace Engine.Tests;

public class FrameLimiterTests
{
    private readonly FrameLimiter limiter = new(60);

    /// <summary>
    /// Runs frames with these seconds of work each, and returns the seconds that all took, with the waiting.
    /// </summary>
    private double Run(double start, params double[] work)
    {
        var now = start + limiter.GetSleepTime(start);
        start = now;
        foreach (var seconds in work)
        {
            now += seconds;
            now += limiter.GetSleepTime(now);
        }

        return now - start;
    }

    [Fact]
    public void Short_frames_come_sixty_times_a_second() =>
        Assert.Equal(1, Run(1000, [.. Enumerable.Range(0, 60).Select(i => i % 3 * 0.005)]), 6);

    [Fact]
    public void A_frame_that_took_a_little_long_is_made_up_for() =>
        Assert.Equal(3 / 60.0, Run(1000, 0.020, 0.005, 0.001), 6);

    [Fact]
    public void Frames_missed_in_a_long_delay_are_gone() =>
        Assert.Equal(0.5 + (2 / 60.0), Run(1000, 0.5, 0.001, 0.001), 6);

    [Fact]
    public void A_slow_machine_gets_no_rest() => Assert.Equal(1, Run(1000, [.. Enumerable.Repeat(0.05, 20)]), 6);

    [Fact]
    public void Another_rate_holds_from_the_next_frame_on()
    {
        Run(1000, 0.001);
        limiter.Rate = 20;
        Assert.Equal(2 / 20.0, Run(1000 + (2 / 60.0), 0.001, 0.001), 6);
        limiter.Rate = 60;
        Assert.Equal(2 / 60.0, Run(1001, 0.001, 0.001), 6);
    }
}
