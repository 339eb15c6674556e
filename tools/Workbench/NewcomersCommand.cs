using SkiaSharp;

namespace Workbench;

public sealed class NewcomersCommand : ICommand
{
    private const int QuestToReach = 50;

    // After so many taps on the same thing without any progress, the player is stuck.
    private const int MostTries = 4;

    // After so many minutes without any progress, the player is stuck, too.
    private const int Patience = 20;

    private static readonly DateTime Start = new(2026, 1, 5, 9, 0, 0, DateTimeKind.Utc);

    public string Name => "newcomers";

    public string Usage => $"[--lucks 1] [--seed 1] [--quest {QuestToReach}] [--size WxH] [--tell] [--shots FOLDER]";

    public string Help =>
        """
        Simulates new players who only tap what the tutorial hand points at, and lists those who get stuck.
                --quest  the main quest that they have to reach
                --lucks  the number of players, each with other random numbers
                --tell   prints every tap
                --shots  draws where players got stuck
        """;

    private static int Quest => PlayerService.QuestService.GetCurrentMainQuestId();

    public int Run(Arguments arguments)
    {
        var first = arguments.Number("seed", 1);
        var unlucky = Enumerable.Range(first, arguments.Number("lucks", 1)).Count(seed => !Live(seed, arguments));
        Console.WriteLine(unlucky == 0 ? "All players reached the quest." : $"{unlucky} players got stuck.");
        return unlucky == 0 ? 0 : 1;
    }

    private static bool Live(int seed, Arguments arguments)
    {
        var size = arguments.Size("size") ?? new SKSizeI(432, 768);
        var device = Directory.CreateTempSubdirectory("newcomer");
        try
        {
            using var host = new PictureHost(
                new GameOptions
                {
                    DataFolder = device.FullName,
                    ContentFolder = ContentFolder.Find(),
                    Seed = seed,
                    Now = static () => Start,
                },
                static _ => SingleBehaviour.Of<Initialize>().StartGame(), size.Width, size.Height);
            host.WaitFor(static () => Singleton.Of<PlayerSaveLoadService>().IsStart);
            host.Until(static () => UIController.Activities.Count == 0);
            var touched = Follow(host, arguments);
            var minutes = host.Game.Clock.RealTime / 60;
            Console.WriteLine(touched.Count == 0
                ? $"seed {seed,3}  reached quest {Quest} after {minutes:0} min"
                : $"seed {seed,3}  stuck at {Progress()} after {minutes:0} min: {string.Join(", ", touched)}");
            if (touched.Count > 0 && arguments.Option("shots") is { } folder)
            {
                host.Save(Path.Combine(folder, $"seed-{seed}.png"));
            }

            return touched.Count == 0;
        }
        finally
        {
            device.Delete(true);
        }
    }

    /// <summary>
    /// Plays until the quest is reached. If the player gets stuck, returns the taps since the last progress.
    /// </summary>
    private static List<string> Follow(PictureHost host, Arguments arguments)
    {
        var newcomer = new Newcomer(host);
        var touched = new List<string>();
        var (state, last) = ("", 0.0);
        while (Quest < arguments.Number("quest", QuestToReach))
        {
            host.Seconds(1);
            var now = host.Game.Clock.RealTime;
            if (Progress() is var progress && progress != state)
            {
                (state, last) = (progress, now);
                touched.Clear();
            }

            if (Newcomer.Target is { } target)
            {
                touched.Add($"{target.GetType().Name} {target.Find<Label>()?.Text ?? $"at {target.Center:0}"}");
                if (arguments.Option("tell") is not null)
                {
                    Console.WriteLine($"{now,6:0} s  {state}  {touched[^1]}");
                }
            }

            newcomer.Act();
            if (now - last > Patience * 60)
            {
                return [.. touched, $"no progress for {Patience} min"];
            }

            if (touched.Count(other => other == touched[^1]) >= MostTries)
            {
                return touched;
            }
        }

        return [];
    }

    // Everything that a tap can change. If this text stays the same, there is no progress.
    private static string Progress()
    {
        var quest = PlayerService.QuestService.GetCurrentMainQuest();
        var tutorial = Singleton.Of<PlayerSaveLoadService>().TutorialCollection.SnapshotFromDevice!.CurrentTutorial;
        return $"quest {quest.QuestId} {quest.QuestState} {quest.QuestProgress}, " +
            $"{tutorial.TutorialFeatureType} {tutorial.Step} {tutorial.TutorialState}, " +
            $"stage {PlayerService.CampaignService.GetCurrentStage()}, {PlayerService.PlayerStatsService.GetPower()} power";
    }
}
