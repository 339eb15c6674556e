using System.Diagnostics;

namespace Engine;

/// <summary>Spreads long work over frames, so that none of them is late: awaited between its pieces.</summary>
public sealed class Pace(double milliseconds = 4)
{
    private long start = Stopwatch.GetTimestamp();

    /// <summary>Goes on at once while there is time left in this frame, else in the next one.</summary>
    public async Task Rest()
    {
        if (Stopwatch.GetElapsedTime(start).TotalMilliseconds > milliseconds)
        {
            await GameTask.NextFrame();
            start = Stopwatch.GetTimestamp();
        }
    }
}
