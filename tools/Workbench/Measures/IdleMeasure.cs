/*
 * Measures how many processor cores the idle game uses, with the work split over two processes.
 * Run saves a player in a temporary folder and has FrameMeasure start the measure command again
 * with a window. MeasureInWindow opens the game on such a folder, and MeasureAll takes it through
 * the main screen, an open sheet, sleep mode and a hidden window. The order matters, because each
 * state builds on the one before: the window is hidden while the game is in sleep mode.
 */
using System.Diagnostics;
using System.Globalization;

namespace Workbench;

/// <summary>
/// Measures the processor time of the whole game while its window is open and the player does nothing.
/// </summary>
internal static class IdleMeasure
{
    private const int WarmUpSeconds = 10;

    public static void Run(Arguments arguments)
    {
        var folder = Directory.CreateTempSubdirectory("workbench").FullName;
        PrepareCommand.SavePlayer(folder, arguments);
        // The lines appear all at once at the end, because RunInWindow reads the whole output
        // before it returns.
        Console.WriteLine(FrameMeasure.RunInWindow("--idle", folder,
            "--size", arguments.Option("size") ?? "546x972", "--seconds", arguments.Option("seconds") ?? "60"));
        Directory.Delete(folder, true);
    }

    /// <summary>Opens the window with a player's progress, and measures each state for some seconds.</summary>
    public static void MeasureInWindow(string folder, Arguments arguments)
    {
        // The size is required here, and Run passes one even if the user gave none.
        var size = arguments.Size("size")!.Value;
        using (var storage = new Storage(folder))
        {
            new Preferences(storage) { [WindowHost.PlacementKey] = $"0 0 {size.Width} {size.Height} 0" }.Save();
        }

        var frames = 0;
        WindowHost.Run(
            new GameOptions { DataFolder = folder, ContentFolder = ContentFolder.Find(), Seed = 1 },
            new WindowOptions { Title = "Workbench", Icon = "title/icon", FrameShown = _ => frames++ },
            game =>
            {
                SingleBehaviour.Of<Initialize>().StartGame();
                // Passes a function instead of a number, because the count goes on rising while
                // MeasureAll waits.
                MeasureAll(game, arguments.Number("seconds", 0), () => frames).Forget();
            });
    }

    /// <summary>
    /// The seconds must be above zero, as the frame count is divided by them as an integer.
    /// </summary>
    private static async Task MeasureAll(Game game, int seconds, Func<int> getFrameCount)
    {
        await GameTask.Until(static () => Singleton.Of<PlayerSaveLoadService>().IsStart);
        PlayerService.SettingService.ChangeAutoSleep(false);
        await WaitAndCloseViews(game, WarmUpSeconds);
        await Measure("main screen");
        Views.FindMenuAction(SheetType.sheet_summon)?.Invoke();
        await Measure("sheet open");
        SingleBehaviour.Of<SleepMode.SleepModeManager>().EnterSleepMode();
        await Measure("sleep mode");
        HeavySceneWindow.HideWindow();
        await Measure("hidden window");
        game.Quit();

        async Task Measure(string state)
        {
            await WaitAndCloseViews(game, WarmUpSeconds);
            using var process = Process.GetCurrentProcess();
            var (processorTime, mainThreadTime) = (process.TotalProcessorTime, HeavySceneWindow.GetMainThreadTime(process));
            var frameCount = getFrameCount();
            await WaitAndCloseViews(game, seconds);
            process.Refresh();
            // With 60 seconds, 30 seconds of processor time give 0.50 cores, 24000 ms of the main
            // thread give 24000 / 60 / 1000 = 0.40, and 1850 frames give 30 per second, as the
            // remainder is dropped.
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"  {state,-16} {(process.TotalProcessorTime - processorTime).TotalSeconds / seconds:0.00} cores, of which " +
                $"the main thread takes {(HeavySceneWindow.GetMainThreadTime(process) - mainThreadTime) / seconds / 1000:0.00}, " +
                $"for {(getFrameCount() - frameCount) / seconds} frames per second"));
        }
    }

    // Waits, and meanwhile closes views that open by themselves and would cover the game.
    private static async Task WaitAndCloseViews(Game game, double seconds)
    {
        // The end is fixed beforehand, so time spent on closing views counts as waiting. The last
        // pass can overrun it a little.
        for (var end = game.Clock.RealTime + seconds; game.Clock.RealTime < end;)
        {
            await MemoryMeasure.CloseAllViews();
            await GameTask.Delay(0.2, realTime: true);
        }
    }
}
