using System.Diagnostics;
using Engine;
using Platform;
using Xunit;

namespace Game.Tests.Online;

/// <summary>A device in a folder of its own that shares its cloud with the others of a test.</summary>
internal sealed class TestDevice : IDisposable
{
    private readonly Engine.Game game;

    public TestDevice(string folder, string name = "device", DateTime? now = null, string version = "1.0.0")
    {
        Now = now ?? new DateTime(2026, 5, 4, 12, 0, 0, DateTimeKind.Utc);
        game = new Engine.Game(new GameOptions
        {
            DataFolder = Path.Combine(folder, name),
            CloudFolder = Path.Combine(folder, "cloud"),
            ContentFolder = ContentFolder.Find(),
            Now = () => Now,
            Version = version,
            Draws = false,
        });
    }

    public DateTime Now { get; set; }

    public PlatformServices Platform => PlatformServices.Current;

    /// <summary>Lets frames pass until the work is done.</summary>
    public T Wait<T>(Task<T> work)
    {
        Wait((Task)work);
        return work.Result;
    }

    /// <inheritdoc cref="Wait{T}"/>
    public void Wait(Task work)
    {
        var time = Stopwatch.StartNew();
        for (var last = 0.0; !work.IsCompleted; Thread.Yield())
        {
            var now = time.Elapsed.TotalSeconds;
            Assert.True(now < 20, "It takes too long.");
            game.Frame(now - last);
            last = now;
        }

        work.GetAwaiter().GetResult();
    }

    /// <summary>Lets so many seconds of the game pass, each with time enough for the disk and the cloud.</summary>
    public void Pass(int seconds)
    {
        for (; seconds > 0; seconds--)
        {
            for (var frame = 0; frame < 60; frame++)
            {
                game.Frame(1 / 60.0);
            }

            game.Storage.Flush();

            // Whoever asks the cloud may ask again once it has answered.
            for (var turn = 0; turn < 3 && Platform.Faults.DeadAfter is null; turn++)
            {
                Wait(Platform.Cloud.Get("test", "turn"));
            }
        }
    }

    public void Dispose() => game.Dispose();
}
