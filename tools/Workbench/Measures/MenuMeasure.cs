/*
 * Runs the game in a PictureHost on a saved player's progress and prints what an idle frame costs
 * in each view. Run goes through the main screen, the sheets that the menu can open and sleep
 * mode, which comes last, and hands each to Measure. That method lets the view settle, runs frames
 * without drawing them through the painter, and then draws the same view repeatedly to count the
 * memory of drawing alone.
 */
using System.Diagnostics;
using SkiaSharp;

namespace Workbench;

/// <summary>
/// Measures the frames of the whole game for an advanced player, on each sheet of the menu, while the player does
/// nothing.
/// </summary>
internal static class MenuMeasure
{
    private const int WarmUpSeconds = 10;
    private const int MeasuredFrames = 1200;

    private const int DrawnFrames = 20;

    public static void Run(Arguments arguments)
    {
        var folder = Directory.CreateTempSubdirectory("workbench").FullName;
        // The progress must be in the folder before the host starts the game from it.
        PrepareCommand.SavePlayer(folder, arguments);
        using (var host = new PictureHost(
            new GameOptions { DataFolder = folder, ContentFolder = ContentFolder.Find(), Seed = 1 },
            static game => SingleBehaviour.Of<Initialize>().StartGame()))
        {
            host.WaitFor(static () => Singleton.Of<PlayerSaveLoadService>().IsStart);

            // Each view stays idle for a long time, which must not send the game to sleep before
            // its turn.
            PlayerService.SettingService.ChangeAutoSleep(false);
            using var surface = SKSurface.Create(new SKImageInfo((int)Canvas.Width, (int)Canvas.Height));
            var painter = new FramePainter(host.Game);
            Measure(host, painter, surface.Canvas, "main screen");
            foreach (var sheet in Enum.GetValues<SheetType>())
            {
                // Sheets without a menu action are left out, since the previous view would be
                // measured again under their name.
                if (Views.FindMenuAction(sheet) is { } openSheet)
                {
                    openSheet();
                    Measure(host, painter, surface.Canvas, sheet.ToString());
                }
            }

            PlayerService.SettingService.ChangeAutoSleep(true);
            SingleBehaviour.Of<SleepMode.SleepModeManager>().EnterSleepMode();
            Measure(host, painter, surface.Canvas, "sleep mode");
        }

        Directory.Delete(folder, true);
    }

    private static void Measure(HeadlessHost host, FramePainter painter, SKCanvas canvas, string view)
    {
        // Closes the modals that have opened by themselves.
        host.RunSeconds(WarmUpSeconds);
        UIService.CloseAllModals();
        // Gives the game a second to finish closing the modals before anything is counted.
        host.RunSeconds(1);
        painter.Draw(canvas, null);

        using var process = Process.GetCurrentProcess();
        var mainThreadTime = HeavySceneWindow.GetMainThreadTime(process);
        // Counts just the allocations of this thread, so work that the game does on other threads
        // is not in the figure.
        var allocatedBytes = GC.GetAllocatedBytesForCurrentThread();
        host.RunFrames(MeasuredFrames);
        mainThreadTime = HeavySceneWindow.GetMainThreadTime(process) - mainThreadTime;
        allocatedBytes = GC.GetAllocatedBytesForCurrentThread() - allocatedBytes;
        var drawingBytes = GC.GetAllocatedBytesForCurrentThread();
        for (var frame = 0; frame < DrawnFrames; frame++)
        {
            painter.Draw(canvas, null);
        }

        drawingBytes = GC.GetAllocatedBytesForCurrentThread() - drawingBytes;
        // The time is a fraction, so 600 ms over 1200 frames print as 0.500. The bytes are divided
        // as integers, so fewer than 1200 bytes in all frames together print as 0.
        Console.WriteLine(
            $"  {view,-22} {mainThreadTime / MeasuredFrames:0.000} ms and {allocatedBytes / MeasuredFrames,6} bytes per frame, " +
            $"{drawingBytes / DrawnFrames,6} bytes to draw it");
    }
}
