using SDL;
using static SDL.SDL3;
using GameViews = ScreenNavigator.Views;

namespace Workbench;

/// <summary>
/// Measures the memory of the whole game after every view was opened, and after the window has lost focus.
/// </summary>
internal static class MemoryMeasure
{
    private const int CalmFrames = 1800;

    public static void Run(Arguments arguments)
    {
        var device = Directory.CreateTempSubdirectory("workbench").FullName;
        PrepareCommand.Write(device, arguments);
        Console.WriteLine(FrameMeasure.OpenWindow("--tour", device));
        Directory.Delete(device, true);
    }

    /// <summary>Opens the window with a player's progress, and then every view.</summary>
    public static void Tour(string device) => WindowHost.Run(
        new GameOptions { DataFolder = device, ContentFolder = ContentFolder.Find(), Seed = 1 },
        new WindowOptions { Title = "Workbench", Icon = "title/icon" },
        static game =>
        {
            SingleBehaviour.Of<Initialize>().StartGame();
            OpenAll(game).Forget();
        });

    /// <summary>Closes all that has opened by itself, such as greetings, and would cover everything else.</summary>
    public static async Task CloseAll()
    {
        while (UIController.Modals.Count > 0 || UIController.Activities.Count > 0)
        {
            if (UIController.Activities.CurrentKey is { } greeting)
            {
                UIController.Activities.Hide(greeting, playAnimation: false).Forget();
            }
            else
            {
                UIController.Modals.Pop(playAnimation: false).Forget();
            }

            await Pause(0.1);
        }
    }

    private static async Task OpenAll(Game game)
    {
        await GameTask.Until(static () => Singleton.Of<PlayerSaveLoadService>().IsStart);
        PlayerService.SettingService.ChangeAutoSleep(false);
        await Pause(10);
        await CloseAll();
        await Tell("after the start");
        foreach (var sheet in Enum.GetValues<SheetType>())
        {
            await CloseAll();
            Views.FindWay(sheet)?.Invoke();
            await Pause(0.7);
        }

        await Tell("all pages opened");
        foreach (var window in GameViews.Keys.OfType<ModalType>())
        {
            UIController.Modals.Push(window, args: GameViews.Make(window).Samples.FirstOrDefault()?.Arguments ?? []).Forget();
            await Pause(0.7);
            await CloseAll();
        }

        await Tell("all windows opened");

        // Unused pictures are released after a number of frames, which take longer on a busy machine.
        var frame = game.Clock.Frame;
        await GameTask.Until(() => game.Clock.Frame > frame + CalmFrames);
        await Tell("1800 frames later");
        TurnAway();
        await Pause(1);
        await Tell("after losing focus");
        await Pause(60);
        await Tell("a minute later");
        game.Quit();
    }

    private static Task Pause(double seconds) => GameTask.Delay(seconds, realTime: true);

    private static async Task Tell(string moment)
    {
        var atlas = Game.Current.Pictures.Atlas;
        Console.WriteLine($"  {moment,-22} {Environment.WorkingSet >> 20,4} MB, of which pictures take {atlas.Bytes >> 20,3} MB");

        // Gives other programs the time to measure this process as well.
        await Pause(0.5);
    }

    private static unsafe void TurnAway()
    {
        SDL_Event lost = default;
        lost.type = (uint)SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST;
        SDL_PushEvent(&lost);
    }
}
