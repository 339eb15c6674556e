using System.Numerics;
using SkiaSharp;

namespace Engine.Tests;

/// <summary>A content folder of a test's own drawings, and a canvas to look at them.</summary>
internal sealed class Art : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("art").FullName;

    public Art(params (string Key, string Body)[] drawings)
    {
        foreach (var (key, body) in drawings)
        {
            Write(key, body);
        }

        Pictures = new Pictures(folder, Path.Combine(folder, "cache"));
    }

    public Pictures Pictures { get; }

    public void Write(string key, string body)
    {
        var file = Path.Combine(folder, "art", key + ".svg");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, $"""<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 100 100" {body}</svg>""");
    }

    /// <summary>What is on a canvas of 100 x 100 after this.</summary>
    public SKBitmap Draw(Action<Painter> draw)
    {
        var bitmap = new SKBitmap(new SKImageInfo(100, 100, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear();
        var painter = new Painter(Pictures);
        painter.Begin(canvas, null, 1);
        draw(painter);
        painter.End();
        return bitmap;
    }

    public SKBitmap Draw(Sprite sprite) => Draw(painter => painter.Draw(sprite, Matrix3x2.Identity));

    public void Dispose()
    {
        Pictures.Dispose();
        Directory.Delete(folder, true);
    }
}
