using Gameplay;
using SkiaSharp;
using Tutorial;

namespace Workbench;

public sealed class TutorialCommand : ICommand
{
    private const int MaxPictures = 40;
    private const int Columns = 5;

    // The tutorial is stuck after this number of further clicks on the same target, or this time without a target.
    private const int MaxRepeatedClicks = 4;
    private const int MaxSeconds = 60;

    private static readonly SKSizeI DefaultSize = new(432, 768);

    public string Name => "tutorial";

    public string Usage => $"{string.Join('|', Enum.GetNames<TutorialFeatureType>())} OUT.png [--step 1] [--size WxH] " + PlayerSetup.Usage;

    public string Help =>
        "Plays a tutorial by clicking only what it points at, draws each step, and reports whether it can be finished.";

    public int Run(Arguments arguments)
    {
        var type = Enum.TryParse<TutorialFeatureType>(arguments[0], out var tutorial)
            ? tutorial
            : throw new UsageException($"There is no tutorial called {arguments[0]}.");
        var folder = Directory.CreateTempSubdirectory("tutorial");
        try
        {
            var size = arguments.Size("size") ?? DefaultSize;
            var startTask = Task.CompletedTask;
            using var host = new PictureHost(
                new GameOptions { DataFolder = folder.FullName, ContentFolder = ContentFolder.Find(), Seed = 1 },
                _ => startTask = StartGame(new PlayerSetup(arguments)), size.Width, size.Height);
            host.WaitFor(() => startTask.IsCompleted);
            startTask.GetAwaiter().GetResult();
            PlayerService.TutorialService.CheatTutorial(type, arguments.Number("step", 1));
            var pictures = FollowTutorial(host, type);
            Save(pictures, size, arguments[1]);
            pictures.ForEach(static picture => picture.Dispose());
        }
        finally
        {
            folder.Delete(true);
        }

        return 0;
    }

    private static async Task StartGame(PlayerSetup setup)
    {
        await Views.StartGame(setup);
        await UIService.OpenScreenMainMenuAsync();
        await Singleton.Of<GameplayModeController>().InitializeActive();
        PlayerService.TutorialService.InitTutorials();
    }

    private static List<SKImage> FollowTutorial(PictureHost host, TutorialFeatureType type)
    {
        var newcomer = new Newcomer(host);
        var pictures = new List<SKImage>();
        var start = host.Game.Clock.RealTime;
        Node? lastTarget = null;
        var repeatedClicks = 0;
        for (var lastTargetTime = start;
            pictures.Count < MaxPictures && repeatedClicks < MaxRepeatedClicks && host.Game.Clock.RealTime - lastTargetTime < MaxSeconds;)
        {
            host.RunSeconds(1);
            if (Newcomer.Target is { } target)
            {
                pictures.Add(host.Draw());
                lastTargetTime = host.Game.Clock.RealTime;
                repeatedClicks = target == lastTarget ? repeatedClicks + 1 : 0;
                lastTarget = target;
            }
            else if (PlayerService.TutorialService.IsTutorialDone(type) && !PlayerService.TutorialService.IsGuiding)
            {
                host.RunSeconds(2);
                pictures.Add(host.Draw());
                Console.WriteLine($"{type} is done after {host.Game.Clock.RealTime - start:0} s");
                return pictures;
            }

            newcomer.ClickTarget();
        }

        pictures.Add(host.Draw());
        Console.WriteLine(PlayerService.TutorialService.IsGuiding
            ? $"{type} got stuck before its end"
            : $"{type} does not start, because the player does not meet its conditions. Change that with --cheat.");
        return pictures;
    }

    private static void Save(List<SKImage> pictures, SKSizeI size, string file)
    {
        using var strip = SKSurface.Create(new SKImageInfo(
            size.Width * Math.Min(Columns, pictures.Count), size.Height * ((pictures.Count + Columns - 1) / Columns)));
        for (var i = 0; i < pictures.Count; i++)
        {
            strip.Canvas.DrawImage(pictures[i], i % Columns * size.Width, i / Columns * size.Height, SKSamplingOptions.Default);
        }

        strip.Save(file);
    }
}
