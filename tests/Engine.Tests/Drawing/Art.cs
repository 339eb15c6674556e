using System.Numerics;
using SkiaSharp;

namespace Engine.Tests;

/// <summary>A content folder of a test's own drawings, and a canvas to look at them.</summary>
internal sealed class Art : IDisposable
{
    public Art(params (string Key, string Body)[] drawings)
    {
        foreach (var (key, body) in drawings)
        {
            Write(key, body);
        }

        Pictures = Open();
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("art").FullName;

    public Pictures Pictures { get; private set; }

    /// <summary>The file that keeps what was baked.</summary>
    public string Cache => Path.Combine(Folder, "cache", "pictures");

    /// <summary>Writes a drawing of 100 x 100 units.</summary>
    public void Write(string key, string body, string root = "")
    {
        var file = Path.Combine(Folder, "art", key + ".svg");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100" {root}>{body}</svg>""");
    }

    /// <summary>Ends the game, changes something, and starts it again.</summary>
    public void Restart(Action? between = null)
    {
        Pictures.Dispose();
        between?.Invoke();
        Pictures = Open();
    }

    /// <summary>What is on a canvas of 100 x 100 after this.</summary>
    public static SKBitmap Draw(Pictures pictures, Action<Painter> draw, float scale = 1)
    {
        var bitmap = new SKBitmap(new SKImageInfo(100, 100));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        var painter = new Painter(pictures);
        painter.Begin(canvas, null, scale);
        draw(painter);
        painter.End();
        return bitmap;
    }

    public SKBitmap Draw(Action<Painter> draw, float scale = 1) => Draw(Pictures, draw, scale);

    public SKBitmap Draw(string key, float scale = 1) =>
        Draw(painter => painter.Draw(Pictures.Get(key)!, Matrix3x2.Identity), scale);

    public void Dispose()
    {
        Pictures.Dispose();
        Directory.Delete(Folder, true);
    }

    private Pictures Open() => new(Folder, Path.Combine(Folder, "cache"));
}
