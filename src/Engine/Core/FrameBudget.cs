using System.Diagnostics;

namespace Engine;

/// <summary>Spreads long work over several frames: it awaits <see cref="Yield"/> between its steps.</summary>
public sealed class FrameBudget(double milliseconds = 4)
{
    private long start = Stopwatch.GetTimestamp();

    /// <summary>Returns at once while there is time left in this frame, else waits for the next one.</summary>
    public async Task Yield()
    {
        if (Stopwatch.GetElapsedTime(start).TotalMilliseconds > milliseconds)
        {
            await GameTask.NextFrame();
            start = Stopwatch.GetTimestamp();
        }
    }
}
