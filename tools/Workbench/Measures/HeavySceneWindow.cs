/*
 * Runs the game with the heavy scene in a real window and prints the results as one line of JSON.
 * The window reports each frame to AddFrame, which fills frameTimes, and Measure runs alongside
 * and uses the length of that list as its clock. It first measures the visible frames, then hides
 * the window, measures again and quits the game. The figures describe the whole process, so a run
 * needs a process of its own. Other measures share GetMainThreadTime and HideWindow.
 */
using System.Diagnostics;
using static SDL.SDL3;

namespace Workbench;

/// <summary>Shows <see cref="HeavyScene"/> in a window, and measures this process.</summary>
internal sealed class HeavySceneWindow
{
    private const int WarmUpFrames = 180;
    private const int MeasuredFrames = 300;
    private const double HiddenSeconds = 3;

    private readonly Process ownProcess = Process.GetCurrentProcess();

    // In milliseconds: the duration of each frame, and the time from the start of the process to the first one.
    private readonly List<double> frameTimes = new(WarmUpFrames + MeasuredFrames + 1);
    private double startMs;

    /// <summary>Returns the processor time of the main thread of a process, in milliseconds.</summary>
    public static double GetMainThreadTime(Process process)
    {
        // The main thread is the first one of a process.
        process.Refresh();
        return process.Threads[0].TotalProcessorTime.TotalMilliseconds;
    }

    /// <summary>Hides the window.</summary>
    public static unsafe void HideWindow()
    {
        using var windows = SDL_GetWindows();
        SDL_HideWindow(windows![0]);
    }

    public void Run(string folder, string? screenshot)
    {
        using (var storage = new Storage(folder))
        {
            // The placement must be saved, and the storage closed, before the window opens from
            // the same folder. It gives the window the size of the canvas.
            new Preferences(storage) { [WindowHost.PlacementKey] = $"0 0 {Canvas.Width} {Canvas.Height} 0" }.Save();
        }

        WindowHost.Run(
            new GameOptions { DataFolder = folder, ContentFolder = ContentFolder.Find() },
            new WindowOptions { Title = "Workbench", Icon = "title/icon", ScreenshotPath = screenshot, FrameShown = AddFrame },
            game =>
            {
                HeavyScene.AddTo(game);
                Measure(game).Forget();
            });
    }

    private void AddFrame(TimeSpan time)
    {
        // Zero means that no frame has been shown yet, so only the first frame sets the start
        // time.
        startMs = startMs > 0 ? startMs : (DateTime.Now - ownProcess.StartTime).TotalMilliseconds;
        frameTimes.Add(time.TotalMilliseconds);
    }

    private async Task Measure(Game game)
    {
        await GameTask.Until(() => frameTimes.Count >= WarmUpFrames);
        var mainThreadTime = GetMainThreadTime(ownProcess);
        // This counter belongs to the current thread, so both readings must be taken on the game's
        // thread.
        var allocatedBytes = GC.GetAllocatedBytesForCurrentThread();
        await GameTask.Until(() => frameTimes.Count >= WarmUpFrames + MeasuredFrames);
        allocatedBytes = GC.GetAllocatedBytesForCurrentThread() - allocatedBytes;
        mainThreadTime = GetMainThreadTime(ownProcess) - mainThreadTime;
        // Relies on the refresh in GetMainThreadTime just before. The shift turns bytes into units
        // of 1024 * 1024.
        var memoryMb = ownProcess.PeakWorkingSet64 >> 20;

        HideWindow();
        // Lets the work of hiding the window fade out before the idle time is counted.
        await GameTask.Delay(1, realTime: true);
        ownProcess.Refresh();
        var hiddenTime = ownProcess.TotalProcessorTime;
        await GameTask.Delay(HiddenSeconds, realTime: true);
        ownProcess.Refresh();
        hiddenTime = ownProcess.TotalProcessorTime - hiddenTime;

        // The warm-up frames must go before the sort, as their position in the list is all that
        // marks them.
        frameTimes.RemoveRange(0, WarmUpFrames);
        frameTimes.Sort();
        Console.WriteLine(new FrameResults(
            Math.Round(mainThreadTime / MeasuredFrames, 2), Math.Round(frameTimes[MeasuredFrames / 2], 2), allocatedBytes / MeasuredFrames,
            Math.Round(startMs), memoryMb, Math.Round(hiddenTime.TotalMilliseconds / HiddenSeconds, 1)).ToJson());
        game.Quit();
    }
}
