using Xunit;

namespace Engine.Tests;

/// <summary>A game without content, and what its objects did.</summary>
internal sealed class Stage : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("stage").FullName;
    private readonly List<string> errors = [];

    public Stage(int seed = 1)
    {
        Log.Written += Hear;
        Game = new Game(new GameOptions { DataFolder = folder, ContentFolder = folder, Seed = seed, Draws = false });
    }

    public Game Game { get; }

    public SceneObject Root => Game.Scene.Root;

    /// <summary>What was done, in order; taken out when it is read.</summary>
    public List<string> Done { get; } = [];

    /// <summary>The errors that were logged; taken out when they are read. What is left at the end fails the test.</summary>
    public string[] TakeErrors()
    {
        string[] taken = [.. errors];
        errors.Clear();
        return taken;
    }

    public string Take()
    {
        var text = string.Join(" ", Done);
        Done.Clear();
        return text;
    }

    public void Frames(int count, double seconds = Game.PlainFrame)
    {
        for (var i = 0; i < count; i++)
        {
            Game.Frame(seconds);
        }
    }

    public void Dispose()
    {
        Game.Dispose();
        Log.Written -= Hear;
        Directory.Delete(folder, true);
        Assert.Empty(errors);
    }

    private void Hear(LogLevel level, string text)
    {
        if (level == LogLevel.Error)
        {
            errors.Add(text);
        }
    }
}
