namespace Engine;

/// <summary>Spaces frames evenly: it computes how long to sleep until the next one is due.</summary>
/// <param name="rate">Frames per second.</param>
internal sealed class FrameLimiter(double rate)
{
    private double due;

    public double Rate { get; set; } = rate;

    /// <summary>Returns how long to sleep, in seconds, after a frame that ended at the given time.</summary>
    public double GetSleepTime(double now)
    {
        var length = 1 / Rate;
        due += length;

        // After a frame that took slightly too long, the next one comes earlier. After a longer delay or a change of
        // the rate, counting starts again from now, and missed frames are not made up for.
        if (due < now - length || due > now + length)
        {
            due = now;
        }

        return Math.Max(due - now, 0);
    }
}
