namespace Workbench;

/// <summary>Plays the whole game with random input, and reports all warnings and errors.</summary>
public sealed class MonkeyCommand : ICommand
{
    private const int FramesAMinute = 3600;

    // Only some frames are drawn: one of so many, and fewer if nobody opens anything.
    private const int DrawnEvery = 15;
    private const int DrawnEveryStill = 1200;

    private const int Counts = 4;

    public string Name => "monkey";

    public string Usage => "[--minutes 10] [--seed 1] [--shot OUT.png] [--along] [--still] [--clock] [--grows] [--data FOLDER] " +
        Visitor.Usage;

    public string Help =>
        """
        Plays with random taps, drags, keys and sizes of the window, and lists all warnings and errors.
                --quest  starts at this main quest, and not as a new player
                --data   starts with a copy of this save folder
                --along  a simulated player who uses all features plays at the same time
                --still  leaves out the random input
                --clock  lets the machine sleep and changes its clock now and then
                --grows  lists the types of objects whose number grows (memory leaks)
                --shot   draws the window at the end
        """;

    public int Run(Arguments arguments)
    {
        var device = Directory.CreateTempSubdirectory("monkey").FullName;
        if (arguments.Option("data") is { } saved)
        {
            foreach (var file in Directory.GetFiles(saved))
            {
                File.Copy(file, Path.Combine(device, Path.GetFileName(file)));
            }
        }
        else if (arguments.Option("quest") is not null)
        {
            PrepareCommand.Write(device, arguments);
        }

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

        var random = new Random(arguments.Number("seed", 1));
        using (var host = new PictureHost(
            new GameOptions { DataFolder = device, ContentFolder = ContentFolder.Find(), Seed = arguments.Number("seed", 1) },
            game =>
            {
                monkey = new Monkey(arguments.Number("seed", 1));
                if (arguments.Option("still") is null)
                {
                    game.Scene.Root.Add(new SceneObject("Monkey")).Add(monkey);
                }

                SingleBehaviour.Of<Initialize>().StartGame();
            }))
        {
            host.WaitFor(static () => Singleton.Of<PlayerSaveLoadService>().IsStart);

            if (arguments.Option("along") is not null)
            {
                var player = new SensiblePlayer(new QuestFollower(summons: true, usesAll: true));
                host.Game.Scene.Root.Add(new SceneObject("Player") { Components = [player] });
            }

            var minutes = arguments.Number("minutes", 10);
            var drawnEvery = arguments.Option("still") is null ? DrawnEvery : DrawnEveryStill;
            var census = new Census();
            for (var minute = 1; minute <= minutes && !host.Game.WantsToQuit; minute++)
            {
                for (var frame = 0; frame < FramesAMinute; frame += drawnEvery)
                {
                    host.Frames(drawnEvery);
                    host.Draw().Dispose();
                }

                Console.WriteLine($"{minute,5} min  {host.Now:ddd HH:mm}  {GC.GetTotalMemory(true) / 1e6:0.0} of {Environment.WorkingSet / 1e6:0} MB  " +
                                  $"{Count(host.Game.Scene.Root)} objects  " +
                                  $"{faults.Count} errors  " +
                                  $"quest {PlayerService.QuestService.GetCurrentMainQuestId()}  stage " +
                                  $"{PlayerService.CampaignService.GetMaxStage()}");
                if (arguments.Option("clock") is not null)
                {
                    monkey!.Note(TurnClock(host, random));
                }

                if (arguments.Option("grows") is not null && minute % Math.Max(1, minutes / Counts) == 0)
                {
                    census.Take();
                }
            }

            if (arguments.Option("grows") is not null)
            {
                Console.WriteLine(string.Join('\n', census.Growing()));
            }

            if (arguments.Option("shot") is { } screenshot)
            {
                host.Save(screenshot);
            }
        }

        Directory.Delete(device, recursive: true);
        return faults.Count == 0 ? 0 : 1;
    }

    // Lets the machine sleep, moves the time to shortly before midnight, or sets the clock back.
    private static string TurnClock(HeadlessHost host, Random random)
    {
        var before = host.Now;
        switch (random.Next(8))
        {
            case 0:
                host.Sleep(TimeSpan.FromHours(random.Next(1, 60)));
                break;
            case 1:
                host.Now = before.Date.AddDays(1).AddSeconds(-random.Next(1, 50));
                break;
            case 2:
                host.Now = before.Date.AddDays(8 - (int)before.DayOfWeek).AddSeconds(-random.Next(1, 50));
                break;
            case 3:
                host.Sleep(-TimeSpan.FromHours(random.Next(1, 60)));
                break;
        }

        return $"clock {before:ddd HH:mm} to {host.Now:ddd HH:mm}";
    }

    private static int Count(SceneObject below) => 1 + below.Children.Sum(Count);
}
