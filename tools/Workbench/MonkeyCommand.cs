namespace Workbench;

/// <summary>Plays the whole game with random input, and reports all warnings and errors.</summary>
public sealed class MonkeyCommand : ICommand
{
    private const int FramesPerMinute = 3600;

    // Only every fifteenth frame is drawn, and far fewer if there is no input that opens views.
    private const int DrawInterval = 15;
    private const int StillDrawInterval = 1200;

    // How often --leaks counts the objects.
    private const int LeakCheckCount = 4;

    public string Name => "monkey";

    public string Usage => "[--minutes 10] [--seed 1] [--shot OUT.png] [--with-player] [--still] [--clock] [--leaks] [--data FOLDER] " +
        PlayerSetup.Usage;

    public string Help =>
        """
        Plays with random clicks, drags, keys and sizes of the window, and lists all warnings and errors.
                --quest        starts at this main quest instead of with a new player
                --data         starts with a copy of this save folder
                --with-player  a simulated player who uses all features plays at the same time
                --still        leaves out the random input
                --clock        simulates a machine that sleeps, and whose clock changes
                --leaks        lists the types of objects whose number grows (memory leaks)
                --shot         draws the window at the end
        """;

    public int Run(Arguments arguments)
    {
        var folder = Directory.CreateTempSubdirectory("monkey").FullName;
        if (arguments.Option("data") is { } savedFolder)
        {
            foreach (var file in Directory.GetFiles(savedFolder))
            {
                File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
            }
        }
        else if (arguments.Option("quest") is not null)
        {
            PrepareCommand.SavePlayer(folder, arguments);
        }

        var errors = new Dictionary<string, int>();
        Monkey? monkey = null;
        Log.Written += (level, text) =>
        {
            if (level != LogLevel.Info)
            {
                lock (errors)
                {
                    errors[text] = errors.GetValueOrDefault(text) + 1;
                }

                Console.WriteLine($"{level}: {text}\n    after {monkey?.RecentActions}");
            }
        };

        var random = new Random(arguments.Number("seed", 1));
        using (var host = new PictureHost(
            new GameOptions { DataFolder = folder, ContentFolder = ContentFolder.Find(), Seed = arguments.Number("seed", 1) },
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

            if (arguments.Option("with-player") is not null)
            {
                var player = new SimulatedPlayer(new QuestFollower(usesSummons: true, usesAllFeatures: true));
                host.Game.Scene.Root.Add(new SceneObject("Player") { Components = [player] });
            }

            var minutes = arguments.Number("minutes", 10);
            var drawInterval = arguments.Option("still") is null ? DrawInterval : StillDrawInterval;
            var objectCounter = new ObjectCounter();
            for (var minute = 1; minute <= minutes && !host.Game.WantsToQuit; minute++)
            {
                for (var frame = 0; frame < FramesPerMinute; frame += drawInterval)
                {
                    host.RunFrames(drawInterval);
                    host.Draw().Dispose();
                }

                Console.WriteLine($"{minute,5} min  {host.Now:ddd HH:mm}  " +
                                  $"{GC.GetTotalMemory(true) / 1e6:0.0} of {Environment.WorkingSet / 1e6:0} MB  " +
                                  $"{CountObjects(host.Game.Scene.Root)} objects  " +
                                  $"{errors.Count} errors  " +
                                  $"quest {PlayerService.QuestService.GetCurrentMainQuestId()}  stage " +
                                  $"{PlayerService.CampaignService.GetMaxStage()}");
                if (arguments.Option("clock") is not null)
                {
                    monkey!.LogAction(ChangeClock(host, random));
                }

                if (arguments.Option("leaks") is not null && minute % Math.Max(1, minutes / LeakCheckCount) == 0)
                {
                    objectCounter.Count();
                }
            }

            if (arguments.Option("leaks") is not null)
            {
                Console.WriteLine(string.Join('\n', objectCounter.FindGrowingTypes()));
            }

            if (arguments.Option("shot") is { } screenshot)
            {
                host.Save(screenshot);
            }
        }

        Directory.Delete(folder, recursive: true);
        return errors.Count == 0 ? 0 : 1;
    }

    // Simulates sleep, a time shortly before midnight or before a new week, or a clock that is set back. Half of the
    // calls change nothing.
    private static string ChangeClock(HeadlessHost host, Random random)
    {
        var previousTime = host.Now;
        switch (random.Next(8))
        {
            case 0:
                host.Sleep(TimeSpan.FromHours(random.Next(1, 60)));
                break;
            case 1:
                host.Now = previousTime.Date.AddDays(1).AddSeconds(-random.Next(1, 50));
                break;
            case 2:
                host.Now = previousTime.Date.AddDays(8 - (int)previousTime.DayOfWeek).AddSeconds(-random.Next(1, 50));
                break;
            case 3:
                host.Sleep(-TimeSpan.FromHours(random.Next(1, 60)));
                break;
        }

        return $"clock {previousTime:ddd HH:mm} to {host.Now:ddd HH:mm}";
    }

    private static int CountObjects(SceneObject root) => 1 + root.Children.Sum(CountObjects);
}
