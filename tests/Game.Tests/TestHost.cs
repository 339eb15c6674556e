using System.Diagnostics;
using Platform;

namespace Game.Tests;

/// <summary>
/// A game without a window, with the real content. Several of these in one folder are devices that share a cloud.
/// </summary>
public class TestHost : HeadlessHost
{
    private string? folderToDelete;

    /// <param name="folder">
    /// The folder of all devices of a test. If this is null, the device gets a temporary folder for itself.
    /// </param>
    /// <param name="name">The folder of this device.</param>
    /// <param name="now">The time at which the game starts.</param>
    /// <param name="version">The version of the game.</param>
    /// <param name="seed">The seed of its random numbers.</param>
    public TestHost(string? folder = null, string name = "device", DateTime? now = null, string version = "1.0.0", int seed = 1)
        : this(folder ?? Directory.CreateTempSubdirectory("test-host").FullName, deletesFolder: folder is null, name, now, version, seed)
    {
    }

    private TestHost(string folder, bool deletesFolder, string name, DateTime? now, string version, int seed)
        : base(
            EndRunningGame(new GameOptions
            {
                DataFolder = Path.Combine(folder, name),
                CloudFolder = Path.Combine(folder, "cloud"),
                ContentFolder = ContentFolder.Find(),
                Now = () => now ?? new DateTime(2026, 5, 4, 12, 0, 0, DateTimeKind.Utc),
                Version = version,
                Seed = seed,
            }),
            static _ => { }) => folderToDelete = deletesFolder ? folder : null;

    public PlatformServices Platform => PlatformServices.Current;

    /// <summary>Starts the game as a new player, in this language.</summary>
    public void StartAsNewPlayer(string language)
    {
        Wait(LocalizeService.Initialize());
        Wait(Singleton.Of<PlayerSaveLoadService>().LoadDataAfterFinishLogin(haveInternet: false));
        LocalizeService.SelectLocalize(new Locale(language));
    }

    /// <summary>Runs the game in real time until a condition holds, as the disk and the cloud take real time.</summary>
    public void Wait(Func<bool> condition, double seconds = 20)
    {
        var time = Stopwatch.StartNew();
        for (var lastTime = 0.0; !condition(); Thread.Yield())
        {
            var now = time.Elapsed.TotalSeconds;
            Assert.True(now < seconds, $"The condition didn't hold within {seconds} seconds.");
            Game.RunFrame(now - lastTime);
            lastTime = now;
        }
    }

    /// <summary>Runs the game in real time until a task has ended.</summary>
    public void Wait(Task work)
    {
        Wait(() => work.IsCompleted);
        work.GetAwaiter().GetResult();
    }

    /// <inheritdoc cref="Wait(Task)"/>
    public T Wait<T>(Task<T> work)
    {
        Wait((Task)work);
        return work.Result;
    }

    /// <summary>
    /// Runs the game for some seconds of its own time, and waits for the disk and the cloud after each.
    /// </summary>
    public void RunWithSaving(int seconds)
    {
        for (; seconds > 0; seconds--)
        {
            RunSeconds(1);
            Game.Storage.Flush();

            // An answer of the cloud may lead to another request.
            for (var request = 0; request < 3 && Platform.Faults.RequestsBeforeFailure is null; request++)
            {
                Wait(Platform.Cloud.Get("test", "turn"));
            }
        }
    }

    /// <summary>Simulates an hour for the saves, and waits for the disk and the cloud after each minute.</summary>
    public void RunHourWithSaving(PlayerSaveLoadService saves)
    {
        for (var minute = 0; minute < 60; minute++)
        {
            saves.UpdateRealTime(60);
            RunWithSaving(1);
        }
    }

    /// <summary>Runs the game until a task has ended, and returns how many seconds of its own time that took.</summary>
    public double RunUntilEnded(Task task)
    {
        var start = Game.Clock.RealTime;
        RunUntil(() => task.IsCompleted, 5);
        task.GetAwaiter().GetResult();
        return Game.Clock.RealTime - start;
    }

    /// <summary>Returns all nodes that are active and not fully transparent, parents before their children.</summary>
    public IEnumerable<Node> Nodes()
    {
        Game.Interface.UpdateLayout();
        return GetVisibleTree(Game.Interface).OfType<Node>();
    }

    /// <summary>Returns the labels of <see cref="Nodes"/> that have a text.</summary>
    public IEnumerable<Label> Labels() => Nodes().OfType<Label>().Where(static label => label.Text.Length > 0);

    /// <summary>Clicks on a text.</summary>
    public void Click(string text) => Click(Labels().Last(label => label.Text == text).Center);

    /// <summary>Holds a finger on a text for some seconds.</summary>
    public void Hold(string text, double seconds)
    {
        var position = Labels().Last(label => label.Text == text).Center;
        Game.Input.Down(position);
        RunSeconds(seconds);
        Game.Input.Up(position);
        RunSeconds(0.5);
    }

    // Ends the game of an earlier test that failed in its constructor and so was never disposed of. Otherwise all later
    // tests would fail, too.
    private static GameOptions EndRunningGame(GameOptions options)
    {
        if (Engine.Game.IsRunning)
        {
            Engine.Game.Current.Dispose();
        }

        return options;
    }

    protected override void Close()
    {
        base.Close();
        if (folderToDelete is not null)
        {
            Directory.Delete(folderToDelete, recursive: true);
            folderToDelete = null;
        }
    }

    /// <summary>Returns a node and those below it, without inactive and fully transparent ones.</summary>
    public static IEnumerable<SceneObject> GetVisibleTree(SceneObject node) =>
        node is Node { Active: true, Alpha: > 0 } ? node.Children.SelectMany(GetVisibleTree).Prepend(node) : [];
}
