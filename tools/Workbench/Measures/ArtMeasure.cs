using System.Diagnostics;
using SkiaSharp;

namespace Workbench;

/// <summary>Measures how long it takes to draw all pictures into the atlas, and to load them from the cache.</summary>
internal static class ArtMeasure
{
    public static void Run()
    {
        var cache = Directory.CreateTempSubdirectory("workbench");
        try
        {
            Draw(cache.FullName, "baked");
            Draw(cache.FullName, "loaded from the cache");
            var cacheBytes = cache.EnumerateFiles().Sum(file => file.Length);
            Console.WriteLine($"  the cache takes {cacheBytes / 1e6:0.0} MB");
        }
        finally
        {
            cache.Delete(true);
        }
    }

    private static void Draw(string cache, string source)
    {
        using var pictures = new Pictures(ContentFolder.Find(), cache);
        using var surface = SKSurface.Create(new SKImageInfo(1080, 1920));
        var painter = new Painter(pictures);
        var start = Stopwatch.GetTimestamp();
        foreach (var key in pictures.Keys)
        {
            if (pictures.Get(key) is { } sprite)
            {
                painter.Begin(surface.Canvas, null, 1);
                painter.Draw(sprite, SKRect.Create(sprite.Box.Size));
                painter.End();
            }
        }

        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        Console.WriteLine($"  {pictures.Keys.Count} pictures {source} in {seconds:0.00} s on one thread ({pictures.BakedCount} baked)");
    }
}
