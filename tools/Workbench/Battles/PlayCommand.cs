using System.Diagnostics;
using System.Text.Json;
using Ads;
using Gameplay.Mode;
using Gameplay.Mode.Campaign.Message;
using Gameplay.Mode.Message;
using PubSub.Scope;
using UnlockFeature;

namespace Workbench;

public sealed class PlayCommand : ICommand
{
    private const int Month = 30;

    public string Name => "play";

    public string Usage => "[--minutes 10 | --alone 8 | --days 30 [--hours] [--ads 14] [--double] [--keep FOLDER] [--visit 60] " +
        $"[--every 3] [--buys weekly_relics,membership] [--without relic,relic_dungeon]] {Battlefield.Usage} [--summons] [--all] " +
        "[--dots] [--truth] [--json]";

    public string Help =>
        """
        Simulates a player who follows the quests and trains, as fast as possible. Prints the progress of each minute.
                --summons  also spends gems and ads on gear, skills and pets
                --all      also uses every feature that is unlocked
                --alone    the hero fights on from the best stage for so many hours, without the player
                --dots     lists red dots that changed too late
                --truth    lists bonuses and stats that were not updated, and changes that were not saved
                --days     plays whole days and uses every feature. The window is open for eight hours a day, and the
                           player is there for a few minutes of each. Prints strength and income as actual/planned.
              With --days:
                --hours    prints the progress of each hour
                --ads      the number of ads that the player watches each day
                --double   battles always run at double speed
                --keep     saves each thirtieth day and the last one in a folder, from which --from goes on
                --visit    the player comes once a day for so many minutes, and closes the game afterwards
                --every    the player only comes every third day, for example
                --buys     the player spends $5 a week on these products in turn
                --without  the player avoids these features unless a quest needs them
        """;

    public int Run(Arguments arguments)
    {
        using var battle = new Battlefield(arguments, static (options, program) => new HeadlessHost(options, program));
        var days = arguments.Number("days", 0);
        Singleton.Of<Ways>().Avoided = [.. List(arguments, "without").Select(Enum.Parse<FeatureType>)];
        Singleton.Of<Purchases>().Wishes = List(arguments, "buys");
        var quests = new QuestFollower(arguments.Option("summons") is not null, days > 0 || arguments.Option("all") is not null);
        var player = new SensiblePlayer(quests);
        Watch[] watches =
        [
            .. arguments.Option("dots") is null ? [] : (Watch[])[new DotWatch()],
            .. arguments.Option("truth") is null ? [] : (Watch[])[new TruthWatch()],
        ];
        battle.Host.Game.Scene.Root.Add(new SceneObject("Player") { Components = [player, .. watches] });
        var tally = new Tally();
        var isJson = arguments.Option("json") is not null;
        var start = Stopwatch.GetTimestamp();
        if (arguments.Option("alone") is not null)
        {
            LeaveAlone(battle.Host, player, arguments.Number("alone", 8));
            return 0;
        }

        if (days > 0)
        {
            Singleton.Of<AdPatience>().AdsADay = arguments.Number("ads", 14);
            Singleton.Of<AdsService>().X2SpeedRemoveAd = arguments.Option("double") is not null;
            var life = new DayByDay(battle.Host, player)
            {
                Visit = arguments.Number("visit", 0) is > 0 and var visit ? TimeSpan.FromMinutes(visit) : null,
            };
            LiveDays(battle, life, quests, tally, watches, arguments);
            Console.WriteLine($"{days} days in {Stopwatch.GetElapsedTime(start).TotalSeconds:0} s");
            return 0;
        }

        var minutes = arguments.Number("minutes", 10);
        for (var minute = 1; minute <= minutes; minute++)
        {
            battle.Host.Seconds(60);
            tally.Tell(minute, [.. quests.TakeNews(), .. watches.SelectMany(static watch => watch.TakeNews())], isJson);
        }

        var speed = minutes * 60 / Stopwatch.GetElapsedTime(start).TotalSeconds;
        Console.WriteLine(isJson
            ? JsonSerializer.Serialize(new { times_real_time = Math.Round(speed) })
            : $"{speed:0} times as fast as real time");
        return 0;
    }

    private static string[] List(Arguments arguments, string name) =>
        (arguments.Option(name) ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries);

    private static void LeaveAlone(HeadlessHost host, SensiblePlayer player, int hours)
    {
        var (falls, lates, best) = (0, 0, PlayerService.CampaignService.GetMaxStage());
        player.IsThere = false;
        PlayerService.CampaignService.CheatState(best);
        WorldMessenger.Sub<CampaignScope, CampaignLoseMessage>(() =>
            (ManagerModeBase.Instance!.Player!.CharacterStatsBridge.IsDead() ? ref falls : ref lates)++);
        for (var hour = 1; hour <= hours; hour++)
        {
            host.Seconds(3600);
            Console.WriteLine($"best {best}  hour {hour}  stage {PlayerService.CampaignService.GetCurrentStage()}  " +
                $"{falls} deaths  {lates} timeouts");
        }
    }

    private static void LiveDays(
        Battlefield battle, DayByDay life, QuestFollower quests, Tally tally, Watch[] watches, Arguments arguments)
    {
        var first = 1;
        if (arguments.Option("from") is not null)
        {
            // The progress was saved in the evening, so the night comes first.
            battle.Host.Sleep(TimeSpan.FromDays(1) - DayByDay.Open);
            first = (battle.Host.Now - new DateTime(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc)).Days + 1;
        }

        var (days, every, tellsHours) = (arguments.Number("days", 0), arguments.Number("every", 1), arguments.Option("hours") is not null);
        var incomes = new Incomes();
        var emptyDays = new EmptyDays();
        for (var day = first; day <= days; day++)
        {
            if ((day - 1) % every != 0)
            {
                life.Miss();
                continue;
            }

            life.Pass(day == 1, hour =>
            {
                if (tellsHours || hour == DayByDay.Open.TotalHours)
                {
                    Console.WriteLine(
                        $"day {day,2} hour {hour}  stage {PlayerService.CampaignService.GetMaxStage()}  quest " +
                        $"{PlayerService.QuestService.GetCurrentMainQuestId(),3}  " +
                        $"{PlayerService.PlayerStatsService.GetPower(),7} power  {Singleton.Of<AdsService>().GetAdCount(),3} ads  " +
                        $"{tally.TakePace()}  " +
                        $"{PowerBudget.Tell(day)}  {string.Join(' ', quests.TakeNews())}");
                }

                if (hour == DayByDay.Open.TotalHours && (day % Month == 0 || day == days) && arguments.Option("keep") is { } folder)
                {
                    battle.Keep(Path.Combine(folder, $"day{day}"));
                }
            });
            Console.WriteLine($"day {day,2} earned  {incomes.Take(day)}");
            if (emptyDays.End(day))
            {
                Console.WriteLine($"day {day,2} was without a new stage or main quest");
            }

            foreach (var line in watches.SelectMany(static watch => watch.TakeNews()))
            {
                Console.WriteLine($"day {day,2} {line}");
            }
        }

        Console.WriteLine(emptyDays.Tell());
    }

    /// <summary>Counts and times fights since the start.</summary>
    private sealed class Tally
    {
        private int deaths;
        private int bossTries;
        private double start;
        private double wave;
        private double boss;
        private readonly List<double> waves = [];
        private readonly List<double> bosses = [];

        public Tally()
        {
            WorldMessenger.Sub<CampaignScope, SpawnBossMessage>(() => bossTries++);
            WorldMessenger.Sub<CampaignScope, CampaignLoseMessage>(() => deaths++);
            WorldMessenger.Sub<CampaignScope, CampaignWaveStartMessage>(() => start = Now);
            WorldMessenger.Sub<CampaignScope, BossInstanceIdMessage>(() => start = Now);
            WorldMessenger.Sub<CampaignScope, CampaignWinMessage>(won =>
            {
                (won.WinType == WinType.Boss ? ref boss : ref wave) = Math.Round(Now - start, 1);
                (won.WinType == WinType.Boss ? bosses : waves).Add(Now - start);
            });
        }

        private static double Now => Game.Current.Clock.Time;

        /// <summary>Returns how many seconds waves and beaten bosses have taken since the last call.</summary>
        /// <remarks>The three numbers are the 5th, 50th and 95th percentile.</remarks>
        public string TakePace()
        {
            var pace = $"waves {Spread(waves)} s, bosses {Spread(bosses)} s";
            waves.Clear();
            bosses.Clear();
            return pace;
        }

        private static string Spread(List<double> times)
        {
            times.Sort();
            return times.Count == 0 ? "-" : $"{At(0.05):0}..{At(0.5):0}..{At(0.95):0}";

            double At(double share) => times[(int)(share * (times.Count - 1))];
        }

        public void Tell(int minute, string[] opened, bool isJson)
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
                    wave_seconds = wave,
                    boss_seconds = boss,
                    quest,
                    opened,
                })
                : $"{minute,5} min  quest {quest,3}  stage {stage}  {gold,7} gold  {power,7} power  " +
                  $"{deaths} defeats  {bossTries} boss fights  " +
                  $"last wave {wave} s, boss {boss} s  {string.Join(' ', opened)}");
        }
    }
}
