using System.Diagnostics;
using Platform;

namespace Game.Tests;

/// <summary>A game that nobody sees, with the true content. Those in one folder are devices that share a cloud.</summary>
public class Stage : FastHost
{
    private string? ownFolder;

    /// <param name="folder">The folder of all devices of a test; without one this device is alone.</param>
    /// <param name="name">The folder of this device.</param>
    /// <param name="now">When it begins.</param>
    /// <param name="version">The version of the game.</param>
    /// <param name="seed">Where its chance begins.</param>
    public Stage(string? folder = null, string name = "device", DateTime? now = null, string version = "1.0.0", int seed = 1)
        : this(folder ?? Directory.CreateTempSubdirectory("stage").FullName, isAlone: folder is null, name, now, version, seed)
    {
    }

    private Stage(string folder, bool isAlone, string name, DateTime? now, string version, int seed)
        : base(
            Alone(new GameOptions
            {
                DataFolder = Path.Combine(folder, name),
                CloudFolder = Path.Combine(folder, "cloud"),
                ContentFolder = ContentFolder.Find(),
                Now = () => now ?? new DateTime(2026, 5, 4, 12, 0, 0, DateTimeKind.Utc),
                Version = version,
                Seed = seed,
            }),
            static _ => { }) => ownFolder = isAlone ? folder : null;

    public PlatformServices Platform => PlatformServices.Current;

    /// <summary>Lets a new player begin who reads a language.</summary>
    public void Begin(string language)
    {
        Wait(LocalizeService.Initialize());
        Wait(Singleton.Of<PlayerSaveLoadService>().LoadDataAfterFinishLogin(haveInternet: false));
        LocalizeService.SelectLocalize(new Locale(language));
    }

    /// <summary>Lets the game go on until something holds that also needs the disk or the cloud, whose time is the true one.</summary>
    public void Wait(Func<bool> condition, double seconds = 20)
    {
        var time = Stopwatch.StartNew();
        for (var last = 0.0; !condition(); Thread.Yield())
        {
            var now = time.Elapsed.TotalSeconds;
            Assert.True(now < seconds, "It takes too long.");
            Game.Frame(now - last);
            last = now;
        }
    }

    /// <summary>Lets the game go on until some work has ended.</summary>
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

    /// <summary>Lets so many seconds of the game pass, each with time enough for the disk and the cloud.</summary>
    public void Pass(int seconds)
    {
        for (; seconds > 0; seconds--)
        {
            Seconds(1);
            Game.Storage.Flush();

            // Whoever asks the cloud may ask again once it has answered.
            for (var turn = 0; turn < 3 && Platform.Faults.DeadAfter is null; turn++)
            {
                Wait(Platform.Cloud.Get("test", "turn"));
            }
        }
    }

    /// <summary>Lets the saves live through an hour of which each minute has time enough for the disk and the cloud.</summary>
    public void PassHour(PlayerSaveLoadService saves)
    {
        for (var minute = 0; minute < 60; minute++)
        {
            saves.UpdateRealTime(60);
            Pass(1);
        }
    }

    /// <summary>Lets the game go on until something has ended, and tells how many of its seconds that took.</summary>
    public double Finish(Task task)
    {
        var start = Game.Clock.RealTime;
        Until(() => task.IsCompleted, 5);
        task.GetAwaiter().GetResult();
        return Game.Clock.RealTime - start;
    }

    /// <summary>All that is shown now, from the lowest to the uppermost.</summary>
    public IEnumerable<Node> Nodes()
    {
        Game.Interface.Settle();
        return Below(Game.Interface).OfType<Node>();
    }

    /// <summary>All texts that can be read now.</summary>
    public IEnumerable<Label> Texts() => Nodes().OfType<Label>().Where(static label => label.Text.Length > 0);

    /// <summary>Taps on a text.</summary>
    public void Tap(string text) => Tap(Texts().Last(label => label.Text == text).Center);

    /// <summary>Keeps a finger on a text for so long.</summary>
    public void Hold(string text, double seconds)
    {
        var place = Texts().Last(label => label.Text == text).Center;
        Game.Input.Down(place);
        Seconds(seconds);
        Game.Input.Up(place);
        Seconds(0.5);
    }

    // A test that fails before it has begun ends nothing. What it leaves running would fail all that come after it.
    private static GameOptions Alone(GameOptions options)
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
        if (ownFolder is not null)
        {
            Directory.Delete(ownFolder, recursive: true);
            ownFolder = null;
        }
    }

    /// <summary>A node with all that is shown below it.</summary>
    public static IEnumerable<SceneObject> Below(SceneObject top) =>
        top is Node { Active: true, Alpha: > 0 } ? top.Children.SelectMany(Below).Prepend(top) : [];
}
