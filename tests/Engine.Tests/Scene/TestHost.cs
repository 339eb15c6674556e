using SkiaSharp;
using Xunit;

namespace Engine.Tests;

/// <summary>A game without content, which records what its objects do.</summary>
internal class TestHost : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("test-host").FullName;
    private readonly List<string> errors = [];

    /// <param name="draws">Whether the game draws.</param>
    /// <param name="pictures">Drawings of 1080 x 960 for its content folder, by key.</param>
    public TestHost(bool draws = false, params (string Key, string Body)[] pictures)
    {
        Log.Written += CollectError;
        foreach (var (key, body) in pictures)
        {
            var file = Path.Combine(folder, "art", key + ".svg");
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 1080 960">{body}</svg>""");
        }

        Game = new Game(new GameOptions { DataFolder = folder, ContentFolder = folder, Seed = 1, Draws = draws });
    }

    public Game Game { get; }

    public SceneObject Root => Game.Scene.Root;

    /// <summary>What the objects have done, in order, since <see cref="TakeCalls"/> was called last.</summary>
    public List<string> Calls { get; } = [];

    /// <summary>
    /// Returns the errors that were logged since the last call. A test fails at its end if it has not taken all errors.
    /// </summary>
    public string[] TakeErrors()
    {
        string[] taken = [.. errors];
        errors.Clear();
        return taken;
    }

    public string TakeCalls()
    {
        var text = string.Join(" ", Calls);
        Calls.Clear();
        return text;
    }

    public void RunFrames(int count, double seconds = Game.FixedFrameSeconds)
    {
        for (var i = 0; i < count; i++)
        {
            Game.RunFrame(seconds);
        }
    }

    /// <summary>Draws the world as a window of this size in pixels shows it.</summary>
    public SKBitmap Draw(int width = 54, int height = 96)
    {
        Game.Canvas.Fit(width, height);
        var bitmap = new SKBitmap(new SKImageInfo(width, height));
        using var canvas = new SKCanvas(bitmap);
        canvas.Translate(Game.Canvas.ToPixels.M31, Game.Canvas.ToPixels.M32);
        var painter = new Painter(Game.Pictures);
        painter.Begin(canvas, null, Game.Canvas.Scale);
        Game.World.Draw(painter);
        painter.End();
        return bitmap;
    }

    public void Dispose()
    {
        Game.Dispose();
        Log.Written -= CollectError;
        Directory.Delete(folder, true);
        Assert.Empty(errors);
    }

    private void CollectError(LogLevel level, string text)
    {
        if (level == LogLevel.Error)
        {
            errors.Add(text);
        }
    }
}
