using System.Numerics;
using SkiaSharp;

namespace Engine.Tests;

/// <summary>The pictures of a temporary content folder with the drawings of a test.</summary>
internal sealed class TestPictures : IDisposable
{
    public TestPictures(params (string Key, string Body)[] drawings)
    {
        foreach (var (key, body) in drawings)
        {
            Write(key, body);
        }

        Pictures = Open();
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("art").FullName;

    public Pictures Pictures { get; private set; }

    /// <summary>The file in which baked pictures are cached.</summary>
    public string CacheFile => Path.Combine(Folder, "cache", "pictures");

    /// <summary>Writes a drawing of 100 x 100 units.</summary>
    public void Write(string key, string body, string rootAttributes = "")
    {
        var file = Path.Combine(Folder, "art", key + ".svg");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100" {rootAttributes}>{body}</svg>""");
    }

    /// <summary>Closes the pictures and opens them again, as a restart of the game does.</summary>
    public void Restart(Action? whileClosed = null)
    {
        Pictures.Dispose();
        whileClosed?.Invoke();
        Pictures = Open();
    }

    /// <summary>Returns a bitmap of 100 x 100 pixels with all that <paramref name="draw"/> has drawn.</summary>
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
