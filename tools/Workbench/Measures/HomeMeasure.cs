/*
 * Plays the game in a PictureHost with a prepared player, and prints the time and memory of idle
 * frames for one view after another. Run brings up the main screen, then each page that has a way
 * to it, and at last sleep mode, and calls Measure for whatever is showing. Measure counts the
 * running of frames and the drawing of them apart from each other.
 */
using System.Diagnostics;
using SkiaSharp;

namespace Workbench;

/// <summary>
/// Measures the frames of the whole game for an advanced player, on each page of the menu, while nobody uses it.
/// </summary>
internal static class HomeMeasure
{
    private const int WarmSeconds = 10;
    private const int Frames = 1200;

    private const int Draws = 20;

    public static void Run(Arguments arguments)
    {
        var device = Directory.CreateTempSubdirectory("workbench").FullName;
        PrepareCommand.Write(device, arguments);
        using (var host = new PictureHost(
            new GameOptions { DataFolder = device, ContentFolder = ContentFolder.Find(), Seed = 1 },
            static game => SingleBehaviour.Of<Initialize>().StartGame()))
        {
            // The settings below belong to the player's progress, so the game must have started
            // first.
            host.WaitFor(static () => Singleton.Of<PlayerSaveLoadService>().IsStart);

            // Without this, the long idle time could bring up sleep mode in the middle of another
            // view's measurement.
            PlayerService.SettingService.ChangeAutoSleep(false);
            using var surface = SKSurface.Create(new SKImageInfo((int)Canvas.Width, (int)Canvas.Height));
            var painter = new FramePainter(host.Game);
            Measure(host, painter, surface.Canvas, "main screen");
            foreach (var page in Enum.GetValues<SheetType>())
            {
                if (Views.FindWay(page) is { } go)
                {
                    go();
                    Measure(host, painter, surface.Canvas, page.ToString());
                }
            }

            PlayerService.SettingService.ChangeAutoSleep(true);
            SingleBehaviour.Of<SleepMode.SleepModeManager>().EnterSleepMode();
            Measure(host, painter, surface.Canvas, "sleep mode");
        }

        // The host has been disposed by now, so the game no longer works in this folder.
        Directory.Delete(device, true);
    }

    private static void Measure(HeadlessHost host, FramePainter painter, SKCanvas canvas, string what)
    {
        // Closes the windows that have opened by themselves.
        host.Seconds(WarmSeconds);
        UIService.CloseAllModals();
        host.Seconds(1);
        // Draws once before counting, so that whatever the first drawing of a view sets up is left
        // out of the figures.
        painter.Draw(canvas, null);

        using var self = Process.GetCurrentProcess();
        var time = FrameWatch.MainThread(self);
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        host.Frames(Frames);
        time = FrameWatch.MainThread(self) - time;
        allocated = GC.GetAllocatedBytesForCurrentThread() - allocated;
        // Starts a new count, so the bytes of drawing do not mix with those of the 1200 frames.
        var drawn = GC.GetAllocatedBytesForCurrentThread();
        for (var frame = 0; frame < Draws; frame++)
        {
            painter.Draw(canvas, null);
        }

        drawn = GC.GetAllocatedBytesForCurrentThread() - drawn;
        Console.WriteLine(
            $"  {what,-22} {time / Frames:0.000} ms and {allocated / Frames,6} bytes a frame, {drawn / Draws,6} bytes to draw it");
    }
}
