using Ads;
using IAP;

namespace Workbench;

public sealed class TryCommand : ICommand
{
    public string Name => "try";

    public string Usage => "VIEW [--state NAME] [--lang en] [--quest N] [--seconds N]";

    public string Help => "Opens a view such as modal_pop_up_confirm in a window.";

    public int Run(Arguments arguments)
    {
        var key = arguments[0];
        if (!Views.Has(key))
        {
            Console.Error.WriteLine($"No view has the key {key}.");
            return 1;
        }

        var device = Directory.CreateTempSubdirectory("workbench");
        try
        {
            WindowHost.Run(
                new GameOptions { DataFolder = device.FullName, ContentFolder = ContentFolder.Find() },
                new WindowOptions
                {
                    Title = key,
                    Icon = "title/icon",
                    Seconds = arguments.Option("seconds") is { } seconds ? double.Parse(seconds) : double.PositiveInfinity,
                },
                _ => Show(key, arguments.Option("state"), arguments.Option("lang") ?? "en", arguments.Number("quest", Views.FarQuest)).Forget());
            return 0;
        }
        finally
        {
            device.Delete(true);
        }
    }

    private static async Task Show(string key, string? state, string language, int quest)
    {
        await Views.Begin(language, quest);

        // Ads can be watched and goods bought, as in the game.
        Singleton.Of<AdsService>().InitializeAdSdk();
        Singleton.Of<AdsService>().Initialize();
        Singleton.Of<IAPService>().StartDelivering();
        var states = Views.States(key);
        Views.Show(key, states.FirstOrDefault(known => known.Name == state) ?? states[0]);
    }
}
