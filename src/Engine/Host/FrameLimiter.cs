namespace Engine;

/// <summary>Spaces frames evenly: it computes how long to sleep until the next one is due.</summary>
/// <param name="rate">Frames per second.</param>
internal sealed class FrameLimiter(double rate)
{
    private double nextFrameTime;

    public double FrameRate { get; set; } = rate;

    /// <summary>Returns how long to sleep, in seconds, after a frame that ended at the given time.</summary>
    public double GetSleepTime(double now)
    {
        var frameLength = 1 / FrameRate;
        nextFrameTime += frameLength;

        // After a frame that took slightly too long, the next one comes earlier. After a longer delay or a change of
        // the rate, counting starts again from now, and missed frames are not made up for.
        if (nextFrameTime < now - frameLength || nextFrameTime > now + frameLength)
        {
            nextFrameTime = now;
        }

        return Math.Max(nextFrameTime - now, 0);
    }
}
