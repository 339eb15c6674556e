using System.Globalization;
using Ads;
using IAP;

namespace Workbench;

public sealed class TryCommand : ICommand
{
    public string Name => "try";

    public string Usage => "[VIEW] [--state NAME] [--seconds N] " + PlayerSetup.Usage;

    public string Help =>
        "Opens a view such as modal_pop_up_confirm, or a widget such as ItemCard, in a window. Without a name, lists " +
        "all of them.";

    public int Run(Arguments arguments)
    {
        if (arguments.Count == 0)
        {
            ListViews();
            return 0;
        }

        var key = arguments[0];
        if (!Views.Has(key))
        {
            Console.Error.WriteLine($"No view has the key {key}.");
            return 1;
        }

        var folder = Directory.CreateTempSubdirectory("workbench");
        try
        {
            WindowHost.Run(
                new GameOptions { DataFolder = folder.FullName, ContentFolder = ContentFolder.Find() },
                new WindowOptions
                {
                    Title = key,
                    Icon = "title/icon",
                    MaxSeconds = arguments.Option("seconds") is { } seconds
                        ? double.Parse(seconds, CultureInfo.InvariantCulture)
                        : double.PositiveInfinity,
                },
                _ => Show(key, arguments.Option("state"), new PlayerSetup(arguments)).Forget());
            return 0;
        }
        finally
        {
            folder.Delete(true);
        }
    }

    private static void ListViews()
    {
        foreach (var (kind, keys) in Views.All)
        {
            Console.WriteLine($"{kind}:");
            foreach (var line in keys.Chunk(4))
            {
                Console.WriteLine("  " + string.Concat(line.Select(static key => key.PadRight(36))).TrimEnd());
            }
        }
    }

    private static async Task Show(string key, string? state, PlayerSetup setup)
    {
        await Views.StartGame(setup);

        // Starts the services for ads and purchases, so that both work as in the game.
        Singleton.Of<AdsService>().InitializeAdSdk();
        Singleton.Of<AdsService>().Initialize();
        Singleton.Of<IAPService>().StartDelivering();

        // Small rewards are shown as a toast. This activity displays it.
        await UIController.ActivitiesNotification.Show(ActivityType.activity_toast_short_reward, playAnimation: false);
        var states = Views.States(key);
        Views.Show(key, states.FirstOrDefault(sample => sample.Name == state) ?? states[0]);
    }
}
