using System.Diagnostics;

namespace Workbench;

/// <summary>Clicks in a real window, and checks that each click reaches the game once.</summary>
public sealed class ClicksCommand : ICommand
{
    private const int ExpectedCount = 20;

    public string Name => "clicks";

    public string Usage => "";

    public string Help =>
        "Moves your mouse pointer with xdotool to click in a window, and fails unless each click counts once. Needs X11 and a " +
        "window manager.";

    public int Run(Arguments arguments)
    {
        var count = 0;
        var folder = Directory.CreateTempSubdirectory("workbench");
        try
        {
            WindowHost.Run(
                new GameOptions { DataFolder = folder.FullName, ContentFolder = ContentFolder.Find() },
                new WindowOptions { Title = "Workbench", Icon = "title/icon", MaxSeconds = 300 },
                game =>
                {
                    game.Interface.Add(new Backdrop { Clicked = () => count++ });
                    Click(game).Forget();
                });
        }
        finally
        {
            folder.Delete(true);
        }

        Console.WriteLine($"{ExpectedCount} clicks counted as {count}.");
        return count == ExpectedCount ? 0 : 1;
    }

    private static async Task Click(Game game)
    {
        // The window manager takes a while to show the window. Until then, clicks would miss it.
        for (var x = 1; game.Input.Pointers.Count == 0; x++)
        {
            RunMouse($"mousemove --window {XServer.Window} {x} 100");
            await GameTask.Delay(0.1, realTime: true);
        }

        for (var x = 1; x <= ExpectedCount; x++)
        {
            // The move arrives after all events of the click, however long they take.
            RunMouse($"click 1 mousemove --window {XServer.Window} {100 + x} 100");
            var target = game.Canvas.FromPixels(new Vector2(100 + x, 100));
            await GameTask.Until(() => game.Input.Pointers is [var mouse] && Vector2.Distance(mouse.Position, target) < 0.5);
        }

        await GameTask.NextFrame();
        game.Quit();
    }

    private static void RunMouse(string commands)
    {
        using var xdotool = Process.Start("xdotool", commands);
        xdotool.WaitForExit();
    }
}
