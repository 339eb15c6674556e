using System.Diagnostics;
using System.Text.Json;
using Ads;
using Gameplay.Mode;
using Gameplay.Mode.Campaign.Message;
using Gameplay.Mode.Message;
using IAP;
using PubSub.Scope;
using UnlockFeature;

namespace Workbench;

public sealed class PlayCommand : ICommand
{
    // With --keep, the progress is saved each time after so many days.
    private const int DaysBetweenSaves = 30;

    public string Name => "play";

    public string Usage => "[--minutes 10 | --alone 8 | --days 30 [--hours] [--ads 14] [--double] [--keep FOLDER] [--visit 60] " +
        $"[--every 3] [--buys weekly_relics,membership] [--without relic,relic_dungeon]] {CampaignSession.Usage} [--summons] [--all] " +
        "[--dots] [--truth] [--json]";

    public string Help =>
        """
        Simulates a player who follows the quests and trains, as fast as possible. Prints the progress of each minute.
                --summons  also spends gems and ads on gear, skills and pets
                --all      also uses every feature that is unlocked
                --alone    the hero fights on from the best stage for so many hours, without the player
                --dots     lists red dots that changed too late
                --truth    lists bonuses and stats that were not updated, and changes that were not saved
                --json     prints each minute as a line of JSON
                --days     plays whole days and uses every feature. The game is open for eight hours a day, and the
                           player is present for a few minutes of each. Prints strength and income as actual/planned.
              With --days:
                --hours    prints the progress of each hour
                --ads      the number of ads that the player watches each day
                --double   battles always run at double speed
                --keep     saves each thirtieth day and the last one in a folder. For example, --from FOLDER/day30 --days 60
                           continues to day 60
                --visit    the player opens the game once a day for so many minutes
                --every    the player only plays every third day, for example
                --buys     the player spends $5 a week on these products in turn
                --without  the player avoids these features unless a quest needs them
        """;

    public int Run(Arguments arguments)
    {
        if (arguments.Option("keep") is not null && arguments.Option("truth") is not null)
        {
            // StaleDataCheck resets the marks by which the game finds what it has to save.
            throw new UsageException("--keep and --truth cannot be used together.");
        }

        using var session = new CampaignSession(arguments, static (options, program) => new HeadlessHost(options, program));
        var days = arguments.Number("days", 0);
        Singleton.Of<FeatureChoice>().AvoidedFeatures = [.. SplitOption(arguments, "without").Select(Enum.Parse<FeatureType>)];
        Singleton.Of<Purchases>().Products = SplitOption(arguments, "buys");
        if (Singleton.Of<Purchases>().Products.FirstOrDefault(IsUnknownProduct) is { } unknownProduct)
        {
            throw new UsageException($"There is no product called {unknownProduct}.");
        }

        var quests = new QuestFollower(arguments.Option("summons") is not null, days > 0 || arguments.Option("all") is not null);
        var player = new SimulatedPlayer(quests);
        StateCheck[] checks =
        [
            .. arguments.Option("dots") is null ? [] : (StateCheck[])[new RedDotCheck()],
            .. arguments.Option("truth") is null ? [] : (StateCheck[])[new StaleDataCheck()],
        ];
        session.Host.Game.Scene.Root.Add(new SceneObject("Player") { Components = [player, .. checks] });
        var fights = new FightStatistics();
        var isJson = arguments.Option("json") is not null;
        var start = Stopwatch.GetTimestamp();
        if (arguments.Option("alone") is not null)
        {
            SimulateWithoutPlayer(session.Host, player, arguments.Number("alone", 8));
            return 0;
        }

        if (days > 0)
        {
            Singleton.Of<AdBudget>().AdsPerDay = arguments.Number("ads", 14);

            // Not for ever: a developer who opens the kept saves in the game sees ads, as other players do.
            Singleton.Of<AdsService>().OnAddNewRemoveAd(days - 1);
            Singleton.Of<AdsService>().X2SpeedRemoveAd = arguments.Option("double") is not null;
            var simulation = new DaySimulation(session.Host, player)
            {
                DailyVisit = arguments.Number("visit", 0) is > 0 and var visit ? TimeSpan.FromMinutes(visit) : null,
            };
            SimulateDays(session, simulation, quests, fights, checks, arguments);
            Console.WriteLine($"{days} days in {Stopwatch.GetElapsedTime(start).TotalSeconds:0} s");
            return 0;
        }

        var minutes = arguments.Number("minutes", 10);
        for (var minute = 1; minute <= minutes; minute++)
        {
            session.Host.RunSeconds(60);
            fights.Print(minute, [.. quests.TakeMessages(), .. checks.SelectMany(static check => check.TakeErrors())], isJson);
        }

        var speed = minutes * 60 / Stopwatch.GetElapsedTime(start).TotalSeconds;
        Console.WriteLine(isJson
            ? JsonSerializer.Serialize(new { times_real_time = Math.Round(speed) })
            : $"{speed:0} times as fast as real time");
        return 0;
    }

    private static string[] SplitOption(Arguments arguments, string name) =>
        (arguments.Option(name) ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries);

    private static bool IsUnknownProduct(string id) => !Singleton.Of<IAPService>().Products.TryGetProductData(id, out _);

    private static void SimulateWithoutPlayer(HeadlessHost host, SimulatedPlayer player, int hours)
    {
        var (deaths, timeouts, bestStage) = (0, 0, PlayerService.CampaignService.GetMaxStage());
        player.IsPresent = false;
        PlayerService.CampaignService.CheatState(bestStage);
        WorldMessenger.Sub<CampaignScope, CampaignLoseMessage>(() =>
            (ManagerModeBase.Instance!.Player!.CharacterStatsBridge.IsDead() ? ref deaths : ref timeouts)++);
        for (var hour = 1; hour <= hours; hour++)
        {
            host.RunSeconds(3600);
            Console.WriteLine($"best {bestStage}  hour {hour}  stage {PlayerService.CampaignService.GetCurrentStage()}  " +
                $"{deaths} deaths  {timeouts} timeouts");
        }
    }

    private static void SimulateDays(
        CampaignSession session, DaySimulation simulation, QuestFollower quests, FightStatistics fights, StateCheck[] checks,
        Arguments arguments)
    {
        var firstDay = 1;
        if (arguments.Option("from") is not null)
        {
            // The progress was saved in the middle of a day, so the rest of that day passes first.
            firstDay = (session.Host.Now - CampaignSession.FirstDay).Days + 2;
            session.Host.Sleep(CampaignSession.FirstDay.AddDays(firstDay - 1) - session.Host.Now);
        }

        var (days, daysPerVisit) = (arguments.Number("days", 0), arguments.Number("every", 1));
        var printsHours = arguments.Option("hours") is not null;
        var incomes = new IncomeReport();
        var daysWithoutProgress = new DaysWithoutProgress();
        for (var day = firstDay; day <= days; day++)
        {
            if ((day - 1) % daysPerVisit != 0)
            {
                simulation.SkipDay();
                continue;
            }

            simulation.SimulateDay(day == 1, hour =>
            {
                if (printsHours || hour == DaySimulation.DailyOpenTime.TotalHours)
                {
                    Console.WriteLine(
                        $"day {day,2} hour {hour}  stage {PlayerService.CampaignService.GetMaxStage()}  quest " +
                        $"{PlayerService.QuestService.GetCurrentMainQuestId(),3}  " +
                        $"{PlayerService.PlayerStatsService.GetPower(),7} power  {Singleton.Of<AdsService>().GetAdCount(),3} ads  " +
                        $"{fights.TakeFightTimes()}  " +
                        $"{PowerReport.Describe(day)}  {string.Join(' ', quests.TakeMessages())}");
                }

                if (hour == DaySimulation.DailyOpenTime.TotalHours && (day % DaysBetweenSaves == 0 || day == days) &&
                    arguments.Option("keep") is { } folder)
                {
                    session.SaveTo(Path.Combine(folder, $"day{day}"));
                }
            });
            Console.WriteLine($"day {day,2} earned  {incomes.TakeReport(day)}");
            if (daysWithoutProgress.CountIfWithoutProgress(day))
            {
                Console.WriteLine($"day {day,2} was without a new stage or main quest");
            }

            foreach (var line in checks.SelectMany(static check => check.TakeErrors()))
            {
                Console.WriteLine($"day {day,2} {line}");
            }
        }

        Console.WriteLine(daysWithoutProgress.Describe());
    }

    /// <summary>Counts the fights since the start, and measures how long they take.</summary>
    private sealed class FightStatistics
    {
        private int deaths;
        private int bossTries;
        private double fightStart;
        private double lastWaveSeconds;
        private double lastBossSeconds;
        private readonly List<double> waveTimes = [];
        private readonly List<double> bossTimes = [];

        public FightStatistics()
        {
            WorldMessenger.Sub<CampaignScope, SpawnBossMessage>(() => bossTries++);
            WorldMessenger.Sub<CampaignScope, CampaignLoseMessage>(() => deaths++);
            WorldMessenger.Sub<CampaignScope, CampaignWaveStartMessage>(() => fightStart = Now);
            WorldMessenger.Sub<CampaignScope, BossInstanceIdMessage>(() => fightStart = Now);
            WorldMessenger.Sub<CampaignScope, CampaignWinMessage>(won =>
            {
                (won.WinType == WinType.Boss ? ref lastBossSeconds : ref lastWaveSeconds) = Math.Round(Now - fightStart, 1);
                (won.WinType == WinType.Boss ? bossTimes : waveTimes).Add(Now - fightStart);
            });
        }

        private static double Now => Game.Current.Clock.Time;

        /// <summary>Returns how many seconds waves and beaten bosses have taken since the last call.</summary>
        /// <remarks>The three numbers are the 5th, 50th and 95th percentile.</remarks>
        public string TakeFightTimes()
        {
            var fightTimes = $"waves {FormatPercentiles(waveTimes)} s, bosses {FormatPercentiles(bossTimes)} s";
            waveTimes.Clear();
            bossTimes.Clear();
            return fightTimes;
        }

        private static string FormatPercentiles(List<double> times)
        {
            times.Sort();
            return times.Count == 0 ? "-" : $"{GetPercentile(0.05):0}..{GetPercentile(0.5):0}..{GetPercentile(0.95):0}";

            double GetPercentile(double share) => times[(int)(share * (times.Count - 1))];
        }

        public void Print(int minute, string[] messages, bool isJson)
        {
            var stage = PlayerService.CampaignService.GetCurrentStage();
            var quest = PlayerService.QuestService.GetCurrentMainQuestId();
            var gold = PlayerService.MoneyService.GetMoney(MoneyType.gold);
            var power = PlayerService.PlayerStatsService.GetPower();
            Console.WriteLine(isJson
                ? JsonSerializer.Serialize(new
                {
                    minute,
                    stage_id = stage,
                    gold = Math.Round(gold.GetValueInDouble()),
                    power = power.GetValueInDouble(),
                    deaths,
                    boss_tries = bossTries,
                    wave_seconds = lastWaveSeconds,
                    boss_seconds = lastBossSeconds,
                    quest,
                    opened = messages,
                })
                : $"{minute,5} min  quest {quest,3}  stage {stage}  {gold,7} gold  {power,7} power  " +
                  $"{deaths} defeats  {bossTries} boss fights  " +
                  $"last wave {lastWaveSeconds} s, boss {lastBossSeconds} s  {string.Join(' ', messages)}");
        }
    }
}
