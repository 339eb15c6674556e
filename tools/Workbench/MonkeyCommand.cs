namespace Workbench;

/// <summary>Plays the whole game without sense, and tells of every fault that comes of it.</summary>
public sealed class MonkeyCommand : ICommand
{
    private const int FramesAMinute = 3600;

    // Each frame is played, but only some are drawn.
    private const int DrawnEvery = 15;

    public string Name => "monkey";

    public string Usage => "[--minutes 10] [--seed 1] [--shot OUT.png]";

    public string Help => "Taps, drags, types, goes back and resizes the window at random for so long, and lists what fails.";

    public int Run(Arguments arguments)
    {
        var device = Directory.CreateTempSubdirectory("monkey").FullName;
        var faults = new Dictionary<string, int>();
        Monkey? monkey = null;
        Log.Written += (level, text) =>
        {
            if (level != LogLevel.Info)
            {
                lock (faults)
                {
                    faults[text] = faults.GetValueOrDefault(text) + 1;
                }

                Console.WriteLine($"{level}: {text}\n    after {monkey?.Diary}");
            }
        };

        using (var host = new PictureHost(
            new GameOptions { DataFolder = device, ContentFolder = ContentFolder.Find(), Seed = arguments.Number("seed", 1) },
            game =>
            {
                monkey = game.Scene.Root.Add(new SceneObject("Monkey")).Add(new Monkey(arguments.Number("seed", 1)));
                SingleBehaviour.Of<Initialize>().StartGame();
            }))
        {
            for (var minute = 1; minute <= arguments.Number("minutes", 10) && !host.Game.WantsToQuit; minute++)
            {
                for (var frame = 0; frame < FramesAMinute; frame += DrawnEvery)
                {
                    host.Frames(DrawnEvery);
                    host.Draw().Dispose();
                }

                Console.WriteLine($"{minute,5} min  {GC.GetTotalMemory(true) / 1e6:0.0} MB  {Count(host.Game.Scene.Root)} objects  " +
                                  $"{faults.Count} kinds of faults");
            }

            if (arguments.Option("shot") is { } shot)
            {
                host.Save(shot);
            }
        }

        Directory.Delete(device, recursive: true);
        return faults.Count == 0 ? 0 : 1;
    }

    private static int Count(SceneObject below) => 1 + below.Children.Sum(Count);
}
