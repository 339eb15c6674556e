using System.Diagnostics;
using Tracking;

namespace Workbench;

/// <summary>Kills a running game again and again, half of the time while it saves, and checks its files.</summary>
/// <remarks>
/// The game earns 100 gold in each frame and spends them on something that is counted in another file. If there is gold
/// left, or the two files do not match, a save was written only in part.
/// </remarks>
public sealed class KillSavesCommand : ICommand
{
    // The game runs at this speed, but the disk does not get any faster.
    private const int Speed = 3;
    private const int Price = 100;

    // The game saves every three seconds, and a busy disk may take a third of a second.
    private const double MostLost = 3 + (Speed / 3.0);

    private static PlayerSaveLoadService Saves => Singleton.Of<PlayerSaveLoadService>();

    public string Name => "kill-saves";

    public string Usage => "[--times 200] [--seed 1]";

    public string Help =>
        "Kills a running game at random moments, often while it saves, and checks that no progress is lost, " +
        "doubled or unreadable.";

    public int Run(Arguments arguments)
    {
        if (arguments.Option("play") is { } device)
        {
            Play(device);
        }

        var times = arguments.Number("times", 200);
        var random = new Random(arguments.Number("seed", 1));
        var folder = Directory.CreateTempSubdirectory("kill-saves").FullName;
        var troubles = new List<string>();
        Log.Written += (level, text) =>
        {
            if (level != LogLevel.Info)
            {
                troubles.Add(text);
            }
        };
        var torn = 0;
        var lost = 0.0;
        for (var round = 1; round <= times; round++)
        {
            PlayAndKill(folder, random, whileSaving: round % 2 == 0);
            torn += IsCutOff(Path.Combine(folder, "journal")) ? 1 : 0;
            lost = Math.Max(lost, Check(folder, troubles));
            if (troubles.Count > 0)
            {
                Console.WriteLine($"Round {round}: {string.Join("\n", troubles)}\nThe files are in {folder}.");
                return 1;
            }
        }

        Directory.Delete(folder, recursive: true);
        Console.WriteLine($"Killed {times} times, {torn} of them during a write. At most {lost:0.00} s were lost.");
        return 0;
    }

    private static bool IsCutOff(string path)
    {
        using var journal = new Journal(path);
        journal.Read(out _);
        return File.Exists(path) && new FileInfo(path).Length > journal.Length;
    }

    private static void PlayAndKill(string folder, Random random, bool whileSaving)
    {
        using var saving = new ManualResetEventSlim();
        using var watcher = new FileSystemWatcher(folder, "journal");
        watcher.Changed += (_, _) => saving.Set();
        using var game = Process.Start(new ProcessStartInfo(
            "dotnet", [typeof(KillSavesCommand).Assembly.Location, "kill-saves", "--play", folder])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        game.StandardOutput.ReadLine();
        watcher.EnableRaisingEvents = true;
        if (whileSaving)
        {
            saving.Wait(5000);
            Thread.Sleep(TimeSpan.FromMilliseconds(random.NextDouble() * 10));
        }
        else
        {
            Thread.Sleep(random.Next(3000 / Speed) + random.Next(1000));
        }

        game.Kill();
        game.WaitForExit();
    }

    /// <summary>Checks the files of a killed game, and returns how many seconds of play are lost.</summary>
    private static double Check(string folder, List<string> troubles)
    {
        using var game = new Game(Options(folder));
        var moneys = Saves.MoneyCollection.SnapshotFromDevice;
        var saved = Saves.TrackingCollection.SnapshotFromDevice?.IAPCount ?? 0;
        if (moneys?.GetMoney(MoneyType.gold).IsGreaterThanZero() == true ||
            (moneys?.GetMoney(MoneyType.gem).GetValueInInteger() ?? 0) != saved)
        {
            troubles.Add($"Paid {moneys?.GetMoney(MoneyType.gem)} times, received {saved}.");
        }

        var played = File.ReadAllLines(Diary(folder)).Select(static line => line.Split(' '))
            .Where(static line => line.Length == 3).Select(static line => (Count: int.Parse(line[0]), Time: double.Parse(line[1])))
            .ToList();
        var unsaved = played.FindAll(frame => frame.Count > saved);
        var lost = unsaved.Count == 0 ? 0 : unsaved[^1].Time - unsaved[0].Time;
        if (lost > MostLost)
        {
            troubles.Add($"{lost:0.00} s of play were lost.");
        }

        return lost;
    }

    /// <summary>Runs the game that is going to be killed.</summary>
    private static void Play(string folder)
    {
        using var game = new Game(Options(folder));
        var load = Saves.LoadDataAfterFinishLogin(haveInternet: false);
        while (!load.IsCompleted)
        {
            game.Frame(Game.FixedFrameSeconds);
        }

        Saves.IsStart = true;
        Console.WriteLine("playing");
        using var diary = new StreamWriter(Diary(folder)) { AutoFlush = true };
        var tracking = Singleton.Of<TrackingService>();
        var money = PlayerService.MoneyService;
        for (var time = Stopwatch.StartNew(); ;)
        {
            money.AddMoney(MoneyType.gold, Price);
            money.SubMoney(MoneyType.gold, new BigNumber(UnitType.normal, Price), SpendSource.none, "");
            money.AddMoney(MoneyType.gem, 1);
            tracking.IncreaseIAP();
            diary.WriteLine($"{tracking.GetIAPCount()} {game.Clock.RealTime:0.000} .");
            game.Frame(Game.FixedFrameSeconds);
            while (time.Elapsed.TotalSeconds * Speed < game.Clock.RealTime)
            {
                Thread.Sleep(0);
            }
        }
    }

    private static string Diary(string folder) => Path.Combine(folder, "diary.txt");

    private static GameOptions Options(string folder) => new()
    {
        DataFolder = folder,
        ContentFolder = ContentFolder.Find(),
        Draws = false,
    };
}
