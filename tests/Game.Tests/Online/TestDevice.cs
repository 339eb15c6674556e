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

    public void Dispose() => game.Dispose();
}
