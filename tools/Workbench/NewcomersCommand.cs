using Tutorial;

namespace Workbench;

public sealed class NewcomersCommand : ICommand
{
    private const int QuestToReach = 31;

    // So often somebody touches the same thing in vain before they feel led in a circle.
    private const int MostTries = 4;

    // Minutes without anything new after which somebody believes that nothing will come.
    private const int Patience = 20;

    private static readonly DateTime Start = new(2026, 1, 5, 9, 0, 0, DateTimeKind.Utc);

    public string Name => "newcomers";

    public string Usage => $"[--lucks 1] [--seed 1] [--quest {QuestToReach}] [--tell] [--shots FOLDER]";

    public string Help =>
        "Plays from the first start as people do who touch only what the hand shows, each with other luck, until they stand at a quest. " +
        "Tells who was led in a circle or left alone, with --tell also what each touched and when, and with --shots draws where that was.";

    public int Run(Arguments arguments)
    {
        var first = arguments.Number("seed", 1);
        var unlucky = Enumerable.Range(first, arguments.Number("lucks", 1)).Count(seed => !Live(seed, arguments));
        Console.WriteLine(unlucky == 0 ? "All came through." : $"{unlucky} did not come through.");
        return unlucky == 0 ? 0 : 1;
    }

    private static bool Live(int seed, Arguments arguments)
    {
        var goal = arguments.Number("quest", QuestToReach);
        var device = Directory.CreateTempSubdirectory("newcomer");
        using var host = new PictureHost(
            new GameOptions { DataFolder = device.FullName, ContentFolder = ContentFolder.Find(), Seed = seed, Now = static () => Start },
            static _ => SingleBehaviour.Of<Initialize>().StartGame(), 432, 768);
        try
        {
            host.WaitFor(static () => Singleton.Of<PlayerSaveLoadService>().IsStart);
            host.Until(static () => UIController.Activities.Count == 0);
            var newcomer = new Newcomer(host);
            var touched = new List<string>();
            var (state, last) = ("", 0.0);
            while (Quest < goal)
            {
                host.Seconds(1);
                if (Progress() is var now && now != state)
                {
                    (state, last) = (now, host.Game.Clock.RealTime);
                    touched.Clear();
                }

                if (Newcomer.Target is { } target)
                {
                    touched.Add($"{target.GetType().Name} {target.Find<Label>()?.Text}".Trim());
                    if (arguments.Option("tell") is not null)
                    {
                        Console.WriteLine($"{host.Game.Clock.RealTime,6:0} s  {state}  {touched[^1]}");
                    }
                }

                newcomer.Act();
                if (touched.Count(other => other == touched[^1]) >= MostTries || host.Game.Clock.RealTime - last > Patience * 60)
                {
                    Console.WriteLine($"luck {seed,3}  stands at {state} after {host.Game.Clock.RealTime / 60:0} min: {string.Join(", ", touched)}");
                    if (arguments.Option("shots") is { } folder)
                    {
                        host.Save(Path.Combine(folder, $"luck-{seed}.png"));
                    }

                    return false;
                }
            }

            Console.WriteLine($"luck {seed,3}  quest {Quest} after {host.Game.Clock.RealTime / 60:0} min");
            return true;
        }
        finally
        {
            host.Dispose();
            device.Delete(true);
        }
    }

    private static int Quest => PlayerService.QuestService.GetCurrentMainQuestId();

    // Whatever a touch can bring.
    private static string Progress()
    {
        var quest = PlayerService.QuestService.GetCurrentMainQuest();
        var tutorial = Singleton.Of<PlayerSaveLoadService>().TutorialCollection.SnapshotFromDevice!.CurrentTutorial;
        return $"quest {quest.QuestId} {quest.QuestState} {quest.QuestProgress}, {tutorial.TutorialFeatureType} {tutorial.Step} {tutorial.TutorialState}, " +
            $"stage {PlayerService.CampaignService.GetCurrentStage()}, {PlayerService.PlayerStatsService.GetPower()} power";
    }
}
