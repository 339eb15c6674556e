using SkiaSharp;

namespace Workbench;

public sealed class NewcomersCommand : ICommand
{
    private const int QuestToReach = 50;

    // A player is stuck after this number of clicks on the same target without progress, or this time without progress.
    private const int MaxClicks = 4;
    private const int MaxMinutes = 20;

    private static readonly DateTime StartTime = new(2026, 1, 5, 9, 0, 0, DateTimeKind.Utc);

    public string Name => "newcomers";

    public string Usage => $"[--players 1] [--seed 1] [--quest {QuestToReach}] [--size WxH] [--verbose] [--shots FOLDER]";

    public string Help =>
        """
        Simulates new players who only click what the pointing hand points at, and lists those who get stuck.
                --quest    the main quest that they have to reach
                --players  the number of players, each with other random numbers
                --verbose  prints every click
                --shots    draws the last frame of players who got stuck
        """;

    private static int CurrentQuestId => PlayerService.QuestService.GetCurrentMainQuestId();

    public int Run(Arguments arguments)
    {
        var firstSeed = arguments.Number("seed", 1);
        var stuckCount = Enumerable.Range(firstSeed, arguments.Number("players", 1)).Count(seed => !ReachesQuest(seed, arguments));
        Console.WriteLine(stuckCount == 0 ? "All players reached the quest." : $"{stuckCount} players got stuck.");
        return stuckCount == 0 ? 0 : 1;
    }

    // Returns whether the player has reached the quest of the option --quest.
    private static bool ReachesQuest(int seed, Arguments arguments)
    {
        var size = arguments.Size("size") ?? new SKSizeI(432, 768);
        var dataFolder = Directory.CreateTempSubdirectory("newcomer");
        try
        {
            using var host = new PictureHost(
                new GameOptions
                {
                    DataFolder = dataFolder.FullName,
                    ContentFolder = ContentFolder.Find(),
                    Seed = seed,
                    Now = static () => StartTime,
                },
                static _ => SingleBehaviour.Of<Initialize>().StartGame(), size.Width, size.Height);
            host.WaitFor(static () => Singleton.Of<PlayerSaveLoadService>().IsStart);
            host.RunUntil(static () => UIController.Activities.Count == 0);
            var clicks = PlayUntilQuest(host, arguments);
            var minutes = host.Game.Clock.RealTime / 60;
            Console.WriteLine(clicks.Count == 0
                ? $"seed {seed,3}  reached quest {CurrentQuestId} after {minutes:0} min"
                : $"seed {seed,3}  stuck at {DescribeProgress()} after {minutes:0} min: {string.Join(", ", clicks)}");
            if (clicks.Count > 0 && arguments.Option("shots") is { } folder)
            {
                host.Save(Path.Combine(folder, $"seed-{seed}.png"));
            }

            return clicks.Count == 0;
        }
        finally
        {
            dataFolder.Delete(true);
        }
    }

    /// <summary>
    /// Plays until the quest of the option --quest is reached. If the player gets stuck, returns the clicks since the
    /// last progress.
    /// </summary>
    private static List<string> PlayUntilQuest(PictureHost host, Arguments arguments)
    {
        var newcomer = new Newcomer(host);
        var clicks = new List<string>();
        var (lastProgress, lastProgressTime) = ("", 0.0);
        while (CurrentQuestId < arguments.Number("quest", QuestToReach))
        {
            host.RunSeconds(1);
            var now = host.Game.Clock.RealTime;
            if (DescribeProgress() is var progress && progress != lastProgress)
            {
                (lastProgress, lastProgressTime) = (progress, now);
                clicks.Clear();
            }

            if (Newcomer.Target is { } target)
            {
                clicks.Add($"{target.GetType().Name} {target.Find<Label>()?.Text ?? $"at {target.Center:0}"}");
                if (arguments.Option("verbose") is not null)
                {
                    Console.WriteLine($"{now,6:0} s  {lastProgress}  {clicks[^1]}");
                }
            }

            newcomer.ClickTarget();
            if (now - lastProgressTime > MaxMinutes * 60)
            {
                return [.. clicks, $"no progress for {MaxMinutes} min"];
            }

            if (clicks.Count(target => target == clicks[^1]) >= MaxClicks)
            {
                return clicks;
            }
        }

        return [];
    }

    // Describes everything that a click can change. If this text stays the same, there is no progress.
    private static string DescribeProgress()
    {
        var quest = PlayerService.QuestService.GetCurrentMainQuest();
        var tutorial = Singleton.Of<PlayerSaveLoadService>().TutorialCollection.SnapshotFromDevice!.CurrentTutorial;
        return $"quest {quest.QuestId} {quest.QuestState} {quest.QuestProgress}, " +
            $"{tutorial.TutorialFeatureType} {tutorial.Step} {tutorial.TutorialState}, " +
            $"stage {PlayerService.CampaignService.GetCurrentStage()}, {PlayerService.PlayerStatsService.GetPower()} power";
    }
}
