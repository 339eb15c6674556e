using System.Reflection;
namespace Workbench;

public sealed class StartedCommand : ICommand
{
    public string Name => "started";
    public string Usage => "[--data FOLDER]";
    public string Help => "";

    public int Run(Arguments arguments)
    {
        var device = Directory.CreateTempSubdirectory("started").FullName;
        if (arguments.Option("data") is { } saved)
        {
            foreach (var file in Directory.GetFiles(saved))
            {
                File.Copy(file, Path.Combine(device, Path.GetFileName(file)));
            }
        }

        using (var host = new PictureHost(
            new GameOptions { DataFolder = device, ContentFolder = ContentFolder.Find(), Seed = 1 },
            game => SingleBehaviour.Of<Initialize>().StartGame()))
        {
            host.WaitFor(static () => Singleton.Of<PlayerSaveLoadService>().IsStart);
            host.Seconds(3);
            var singles = (Dictionary<Type, object>)typeof(Game).GetField("singles", BindingFlags.Instance | BindingFlags.NonPublic)!.GetValue(Game.Current)!;
            var services = typeof(PlayerService).GetProperties(BindingFlags.Public | BindingFlags.Static).Where(static p => p.PropertyType != typeof(bool)).Select(static p => p.PropertyType)
                .Concat(typeof(Events.EventService).GetProperties().Select(static p => p.PropertyType));
            Console.WriteLine("not made after the start: " + string.Join(' ', services.Where(t => !singles.ContainsKey(t)).Select(static t => t.Name)));
            Console.WriteLine("made: " + string.Join(' ', services.Where(singles.ContainsKey).Select(static t => t.Name)));
            var lands = singles.GetValueOrDefault(typeof(WorldLand.WorldLandService));
            Console.WriteLine("lands' quest bound: " + (lands?.GetType().GetField("bound", BindingFlags.Instance | BindingFlags.NonPublic)?.GetValue(lands) is not null));
        }

        Directory.Delete(device, true);
        return 0;
    }
}
