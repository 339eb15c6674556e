using System.Diagnostics;
using Engine;
using Platform;
using Xunit;

namespace Game.Tests.Online;

/// <summary>A device in a folder of its own that shares its cloud with the others of a test.</summary>
internal sealed class TestDevice : IDisposable
{
    private readonly Engine.Game game;

    public TestDevice(string folder, string name = "device", DateTime? now = null)
    {
        Now = now ?? new DateTime(2026, 5, 4, 12, 0, 0, DateTimeKind.Utc);
        game = new Engine.Game(new GameOptions
        {
            DataFolder = Path.Combine(folder, name),
            CloudFolder = Path.Combine(folder, "cloud"),
            ContentFolder = folder,
            Now = () => Now,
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
        var started = Stopwatch.GetTimestamp();
        while (!work.IsCompleted)
        {
            Assert.True(Stopwatch.GetElapsedTime(started).TotalSeconds < 20, "It takes too long.");
            game.Frame(1 / 60.0);
            Thread.Yield();
        }

        work.GetAwaiter().GetResult();
    }

    public void Dispose() => game.Dispose();
}
