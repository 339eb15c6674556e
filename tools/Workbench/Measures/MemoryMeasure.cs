using SDL;
using static SDL.SDL3;
using GameViews = ScreenNavigator.Views;

namespace Workbench;

/// <summary>
/// Measures the memory of the whole game after all sheets and modals were opened, and after the window has lost focus.
/// </summary>
internal static class MemoryMeasure
{
    // More frames than unused pictures are kept.
    private const int ReleaseFrames = 1800;

    public static void Run(Arguments arguments)
    {
        var folder = Directory.CreateTempSubdirectory("workbench").FullName;
        PrepareCommand.SavePlayer(folder, arguments);
        Console.WriteLine(FrameMeasure.RunInWindow("--tour", folder));
        Directory.Delete(folder, true);
    }

    /// <summary>Opens the window with a player's progress, and then all sheets and modals.</summary>
    public static void OpenEveryView(string folder) => WindowHost.Run(
        new GameOptions { DataFolder = folder, ContentFolder = ContentFolder.Find(), Seed = 1 },
        new WindowOptions { Title = "Workbench", Icon = "title/icon" },
        static game =>
        {
            SingleBehaviour.Of<Initialize>().StartGame();
            OpenAllViews(game).Forget();
        });

    /// <summary>Closes all modals and activities, such as those that have opened by themselves.</summary>
    public static async Task CloseAllViews()
    {
        while (UIController.Modals.Count > 0 || UIController.Activities.Count > 0)
        {
            if (UIController.Activities.CurrentKey is { } activity)
            {
                UIController.Activities.Hide(activity, playAnimation: false).Forget();
            }
            else
            {
                UIController.Modals.Pop(playAnimation: false).Forget();
            }

            await Wait(0.1);
        }
    }

    private static async Task OpenAllViews(Game game)
    {
        await GameTask.Until(static () => Singleton.Of<PlayerSaveLoadService>().IsStart);
        PlayerService.SettingService.ChangeAutoSleep(false);
        await Wait(10);
        await CloseAllViews();
        await PrintMemory("after the start");
        foreach (var sheet in Enum.GetValues<SheetType>())
        {
            await CloseAllViews();
            Views.FindMenuAction(sheet)?.Invoke();
            await Wait(0.7);
        }

        await PrintMemory("all sheets opened");
        foreach (var modal in GameViews.Keys.OfType<ModalType>())
        {
            UIController.Modals.Push(modal, args: GameViews.Make(modal).Samples.FirstOrDefault()?.Arguments ?? []).Forget();
            await Wait(0.7);
            await CloseAllViews();
        }

        await PrintMemory("all modals opened");

        // Waits for frames instead of seconds, because frames take longer on a busy machine.
        var startFrame = game.Clock.Frame;
        await GameTask.Until(() => game.Clock.Frame > startFrame + ReleaseFrames);
        await PrintMemory("1800 frames later");
        SimulateFocusLoss();
        await Wait(1);
        await PrintMemory("after losing focus");
        await Wait(60);
        await PrintMemory("a minute later");
        game.Quit();
    }

    private static Task Wait(double seconds) => GameTask.Delay(seconds, realTime: true);

    private static async Task PrintMemory(string description)
    {
        var atlas = Game.Current.Pictures.Atlas;
        Console.WriteLine($"  {description,-22} {Environment.WorkingSet >> 20,4} MB, of which pictures take {atlas.Bytes >> 20,3} MB");

        // Leaves other programs time to measure this process as well.
        await Wait(0.5);
    }

    private static unsafe void SimulateFocusLoss()
    {
        SDL_Event focusLost = default;
        focusLost.type = (uint)SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST;
        SDL_PushEvent(&focusLost);
    }
}
