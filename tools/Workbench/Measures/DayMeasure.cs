using System.Diagnostics;
using System.Globalization;

namespace Workbench;

/// <summary>Measures the processor time of the whole game while its window is open and nobody uses it.</summary>
internal static class DayMeasure
{
    private const int WarmSeconds = 10;

    public static void Run(Arguments arguments)
    {
        var device = Directory.CreateTempSubdirectory("workbench").FullName;
        PrepareCommand.Write(device, arguments);
        Console.WriteLine(FrameMeasure.OpenWindow("--day", device,
            "--size", arguments.Option("size") ?? "546x972", "--seconds", arguments.Option("seconds") ?? "60"));
        Directory.Delete(device, true);
    }

    /// <summary>Opens the window with a player's progress, and measures each state for some seconds.</summary>
    public static void Watch(string device, Arguments arguments)
    {
        var size = arguments.Size("size")!.Value;
        using (var storage = new Storage(device))
        {
            new Preferences(storage) { [WindowHost.PlaceKey] = $"0 0 {size.Width} {size.Height} 0" }.Save();
        }

        var frames = 0;
        WindowHost.Run(
            new GameOptions { DataFolder = device, ContentFolder = ContentFolder.Find(), Seed = 1 },
            new WindowOptions { Title = "Workbench", Icon = "title/icon", Shown = _ => frames++ },
            game =>
            {
                SingleBehaviour.Of<Initialize>().StartGame();
                Pass(game, arguments.Number("seconds", 0), () => frames).Forget();
            });
    }

    private static async Task Pass(Game game, int seconds, Func<int> frames)
    {
        await GameTask.Until(static () => Singleton.Of<PlayerSaveLoadService>().IsStart);
        PlayerService.SettingService.ChangeAutoSleep(false);
        await Look(game, WarmSeconds);
        await Tell("main screen");
        Views.FindWay(SheetType.sheet_summon)?.Invoke();
        await Tell("page open");
        SingleBehaviour.Of<SleepMode.SleepModeManager>().EnterSleepMode();
        await Tell("sleep mode");
        FrameWatch.Hide();
        await Tell("hidden window");
        game.Quit();

        async Task Tell(string state)
        {
            await Look(game, WarmSeconds);
            using var self = Process.GetCurrentProcess();
            var (work, main, shown) = (self.TotalProcessorTime, FrameWatch.MainThread(self), frames());
            await Look(game, seconds);
            self.Refresh();
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"  {state,-16} {(self.TotalProcessorTime - work).TotalSeconds / seconds:0.00} cores, of which the main thread takes " +
                $"{(FrameWatch.MainThread(self) - main) / seconds / 1000:0.00}, for {(frames() - shown) / seconds} frames a second"));
        }
    }

    // Waits, and closes greetings meanwhile, which open by themselves and would cover everything.
    private static async Task Look(Game game, double seconds)
    {
        for (var end = game.Clock.RealTime + seconds; game.Clock.RealTime < end;)
        {
            await MemoryMeasure.CloseAll();
            await GameTask.Delay(0.2, realTime: true);
        }
    }
}
