namespace Engine;

/// <summary>Spaces frames evenly: it tells how long to rest until the next one is due.</summary>
/// <param name="rate">Frames a second.</param>
internal sealed class FrameLimiter(double rate)
{
    private double due;

    public double Rate { get; set; } = rate;

    /// <summary>Returns how long to sleep, in seconds, after a frame that ended at the given time.</summary>
    public double GetSleepTime(double now)
    {
        var length = 1 / Rate;
        due += length;

        // A frame that took a little too long is made up for by the next. After a real delay, or with another rate,
        // counting starts anew: frames that were missed are gone.
        if (due < now - length || due > now + length)
        {
            due = now;
        }

        return Math.Max(due - now, 0);
    }
}
