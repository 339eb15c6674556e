using Gameplay;
using SkiaSharp;
using Tutorial;

namespace Workbench;

public sealed class TutorialCommand : ICommand
{
    private const int MostPictures = 40;

    // After so many taps on the same thing, the tutorial counts as stuck.
    private const int MostTries = 4;
    private const int Columns = 5;

    // After so many seconds without a target, the tutorial counts as stuck, too.
    private const int Patience = 60;

    private static readonly SKSizeI Plain = new(432, 768);

    public string Name => "tutorial";

    public string Usage => $"{string.Join('|', Enum.GetNames<TutorialFeatureType>())} OUT.png [--step 1] [--size WxH] " + Visitor.Usage;

    public string Help =>
        "Plays a tutorial by doing only what it says, draws each step, and reports whether it can be finished.";

    public int Run(Arguments arguments)
    {
        var type = Enum.TryParse<TutorialFeatureType>(arguments[0], out var known)
            ? known
            : throw new UsageException($"There is no tutorial called {arguments[0]}.");
        var device = Directory.CreateTempSubdirectory("tutorial");
        try
        {
            var size = arguments.Size("size") ?? Plain;
            var ready = Task.CompletedTask;
            using var host = new PictureHost(
                new GameOptions { DataFolder = device.FullName, ContentFolder = ContentFolder.Find(), Seed = 1 },
                _ => ready = Begin(new Visitor(arguments)), size.Width, size.Height);
            host.WaitFor(() => ready.IsCompleted);
            ready.GetAwaiter().GetResult();
            PlayerService.TutorialService.CheatTutorial(type, arguments.Number("step", 1));
            var pictures = Follow(host, type);
            Save(pictures, size, arguments[1]);
            pictures.ForEach(static picture => picture.Dispose());
        }
        finally
        {
            device.Delete(true);
        }

        return 0;
    }

    private static async Task Begin(Visitor visitor)
    {
        await Views.Begin(visitor);
        await UIService.OpenScreenMainMenuAsync();
        await Singleton.Of<GameplayModeController>().InitializeActive();
        PlayerService.TutorialService.InitTutorials();
    }

    private static List<SKImage> Follow(PictureHost host, TutorialFeatureType type)
    {
        var newcomer = new Newcomer(host);
        var pictures = new List<SKImage>();
        var start = host.Game.Clock.RealTime;
        Node? touched = null;
        var tries = 0;
        for (var last = start; pictures.Count < MostPictures && tries < MostTries && host.Game.Clock.RealTime - last < Patience;)
        {
            host.Seconds(1);
            if (Newcomer.Target is { } target)
            {
                pictures.Add(host.Draw());
                last = host.Game.Clock.RealTime;
                tries = target == touched ? tries + 1 : 0;
                touched = target;
            }
            else if (PlayerService.TutorialService.IsTutorialDone(type) && !PlayerService.TutorialService.IsGuiding)
            {
                host.Seconds(2);
                pictures.Add(host.Draw());
                Console.WriteLine($"{type} is done after {host.Game.Clock.RealTime - start:0} s");
                return pictures;
            }

            newcomer.Act();
        }

        pictures.Add(host.Draw());
        Console.WriteLine(PlayerService.TutorialService.IsGuiding
            ? $"{type} got stuck before its end"
            : $"{type} does not start, as the player lacks something for it. Add that with --cheat.");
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
