using Engine;

namespace Workbench;

public sealed class TryCommand : ICommand
{
    public string Name => "try";

    public string Usage => "VIEW [--lang en] [--seconds N]";

    public string Help => "Opens a view such as sample_toolkit in a window.";

    public int Run(Arguments arguments)
    {
        if (Views.Find(arguments[0]) is not { } make)
        {
            Console.Error.WriteLine($"No view has the key {arguments[0]}.");
            return 1;
        }

        var device = Directory.CreateTempSubdirectory("workbench");
        try
        {
            WindowHost.Run(
                new GameOptions { DataFolder = device.FullName, ContentFolder = ContentFolder.Find() },
                new WindowOptions
                {
                    Title = arguments[0],
                    Icon = "title/icon",
                    Seconds = arguments.Option("seconds") is { } seconds ? double.Parse(seconds) : double.PositiveInfinity,
                },
                _ => Views.Show(make, arguments.Option("lang") ?? "en").Forget());
            return 0;
        }
        finally
        {
            device.Delete(true);
        }
    }
}
