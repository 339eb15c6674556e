using System.Diagnostics;
using Tracking;

namespace Workbench;

/// <summary>Kills a running game many times, every second time while it saves, and checks its files.</summary>
/// <remarks>
/// In each frame, the game earns 100 gold, spends them, and adds 1 to two counters in different files: the gems and the
/// number of purchases. If there is gold left, or the counters differ, only a part of a save was written.
/// </remarks>
public sealed class KillSavesCommand : ICommand
{
    // The game runs at three times its normal speed. The disk does not.
    private const int GameSpeed = 3;
    private const int GoldPerFrame = 100;

    // How much play may be lost, in seconds of the game. It saves every three seconds, and a busy disk may need a third
    // of a real second.
    private const double MaxLostSeconds = 3 + (GameSpeed / 3.0);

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
            PlayUntilKilled(device);
        }

        var killCount = arguments.Number("times", 200);
        var random = new Random(arguments.Number("seed", 1));
        var folder = Directory.CreateTempSubdirectory("kill-saves").FullName;
        var problems = new List<string>();
        Log.Written += (level, text) =>
        {
            if (level != LogLevel.Info)
            {
                problems.Add(text);
            }
        };
        var tornCount = 0;
        var longestLossSeconds = 0.0;
        for (var round = 1; round <= killCount; round++)
        {
            PlayAndKill(folder, random, whileSaving: round % 2 == 0);
            tornCount += HasTornRecord(Path.Combine(folder, "journal")) ? 1 : 0;
            longestLossSeconds = Math.Max(longestLossSeconds, CheckSaves(folder, problems));
            if (problems.Count > 0)
            {
                Console.WriteLine($"Round {round}: {string.Join("\n", problems)}\nThe files are in {folder}.");
                return 1;
            }
        }

        Directory.Delete(folder, recursive: true);
        Console.WriteLine($"Killed {killCount} times, {tornCount} of them during a write. At most {longestLossSeconds:0.00} s were lost.");
        return 0;
    }

    // Whether the journal has bytes after its last valid record.
    private static bool HasTornRecord(string path)
    {
        using var journal = new Journal(path);
        journal.Read(out _);
        return File.Exists(path) && new FileInfo(path).Length > journal.Length;
    }

    private static void PlayAndKill(string folder, Random random, bool whileSaving)
    {
        using var journalChanged = new ManualResetEventSlim();
        using var watcher = new FileSystemWatcher(folder, "journal");
        watcher.Changed += (_, _) => journalChanged.Set();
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
            journalChanged.Wait(5000);
            Thread.Sleep(TimeSpan.FromMilliseconds(random.NextDouble() * 10));
        }
        else
        {
            Thread.Sleep(random.Next(3000 / GameSpeed) + random.Next(1000));
        }

        game.Kill();
        game.WaitForExit();
    }

    /// <summary>Checks the files of a killed game, and returns how many seconds of play are lost.</summary>
    private static double CheckSaves(string folder, List<string> problems)
    {
        using var game = new Game(MakeOptions(folder));
        var currencies = Saves.MoneyCollection.SnapshotFromDevice;
        var savedCount = Saves.TrackingCollection.SnapshotFromDevice?.IAPCount ?? 0;
        if (currencies?.GetMoney(MoneyType.gold).IsGreaterThanZero() == true ||
            (currencies?.GetMoney(MoneyType.gem).GetValueInInteger() ?? 0) != savedCount)
        {
            problems.Add(
                $"A save is incomplete: {currencies?.GetMoney(MoneyType.gem)} gems, {savedCount} purchases, " +
                $"{currencies?.GetMoney(MoneyType.gold)} gold.");
        }

        var frames = File.ReadAllLines(FrameLogPath(folder)).Select(static line => line.Split(' '))
            .Where(static line => line.Length == 3).Select(static line => (Count: int.Parse(line[0]), Time: double.Parse(line[1])))
            .ToList();
        var unsavedFrames = frames.FindAll(frame => frame.Count > savedCount);
        var lostSeconds = unsavedFrames.Count == 0 ? 0 : unsavedFrames[^1].Time - unsavedFrames[0].Time;
        if (lostSeconds > MaxLostSeconds)
        {
            problems.Add($"{lostSeconds:0.00} s of play were lost.");
        }

        return lostSeconds;
    }

    /// <summary>Runs the game in the process that will be killed. Writes each frame into a log.</summary>
    private static void PlayUntilKilled(string folder)
    {
        using var game = new Game(MakeOptions(folder));
        var loadTask = Saves.LoadDataAfterFinishLogin(haveInternet: false);
        while (!loadTask.IsCompleted)
        {
            game.RunFrame(Game.FixedFrameSeconds);
        }

        Saves.IsStart = true;

        // The first process waits for this line.
        Console.WriteLine("playing");
        using var frameLog = new StreamWriter(FrameLogPath(folder)) { AutoFlush = true };
        var tracking = Singleton.Of<TrackingService>();
        var money = PlayerService.MoneyService;
        for (var time = Stopwatch.StartNew(); ;)
        {
            money.AddMoney(MoneyType.gold, GoldPerFrame);
            money.SubMoney(MoneyType.gold, new BigNumber(UnitType.normal, GoldPerFrame), SpendSource.none, "");
            money.AddMoney(MoneyType.gem, 1);
            tracking.IncreaseIAP();
            frameLog.WriteLine($"{tracking.GetIAPCount()} {game.Clock.RealTime:0.000} .");
            game.RunFrame(Game.FixedFrameSeconds);
            while (time.Elapsed.TotalSeconds * GameSpeed < game.Clock.RealTime)
            {
                Thread.Sleep(0);
            }
        }
    }

    private static string FrameLogPath(string folder) => Path.Combine(folder, "frames.txt");

    private static GameOptions MakeOptions(string folder) => new()
    {
        DataFolder = folder,
        ContentFolder = ContentFolder.Find(),
        Draws = false,
    };
}
