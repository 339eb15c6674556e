using GameViews = ScreenNavigator.Views;

namespace Workbench;

public sealed class LeaksCommand : ICommand
{
    private const int Rounds = 12;

    public string Name => "leaks";

    public string Usage => PlayerSetup.Usage;

    public string Help =>
        "Finds memory leaks: opens and closes every modal and sheet several times, and lists the types of objects " +
        "whose number grows.";

    public int Run(Arguments arguments)
    {
        var folder = Directory.CreateTempSubdirectory("leaks").FullName;
        var startTask = Task.CompletedTask;
        var objectCounter = new ObjectCounter();
        using (var host = new HeadlessHost(
            new GameOptions { DataFolder = folder, ContentFolder = ContentFolder.Find(), Seed = 1 },
            _ => startTask = StartGame(new PlayerSetup(arguments))))
        {
            host.WaitFor(() => startTask.IsCompleted);
            startTask.GetAwaiter().GetResult();

            // The first round does not count, because it creates objects that the game keeps permanently.
            for (var round = 0; round <= Rounds; round++)
            {
                OpenAllViews(host);
                if (round > 0)
                {
                    objectCounter.Count();
                }
            }
        }

        Directory.Delete(folder, recursive: true);
        Console.WriteLine(string.Join('\n', objectCounter.FindGrowingTypes()));
        return 0;
    }

    private static async Task StartGame(PlayerSetup setup)
    {
        await Views.StartGame(setup);
        await UIService.OpenScreenMainMenuAsync();
    }

    private static void OpenAllViews(HeadlessHost host)
    {
        foreach (var sheet in Enum.GetValues<SheetType>())
        {
            Views.FindMenuAction(sheet)?.Invoke();
            host.RunSeconds(1);
        }

        foreach (var modal in GameViews.Keys.OfType<ModalType>())
        {
            UIController.Modals.Push(modal, args: GameViews.Make(modal).Samples.FirstOrDefault()?.Arguments ?? []).Forget();
            host.RunSeconds(1);
            while (UIController.Modals.Count > 0)
            {
                UIController.Modals.Pop(playAnimation: false).Forget();
                host.RunSeconds(1);
            }
        }
    }
}
