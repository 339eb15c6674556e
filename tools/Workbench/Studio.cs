using SkiaSharp;

namespace Workbench;

/// <summary>A game without a window, on a device of its own that is thrown away, and a canvas to draw it on.</summary>
public sealed class Studio : IDisposable
{
    private readonly string device = Directory.CreateTempSubdirectory("workbench").FullName;

    public Studio() => Game = new Game(new GameOptions
    {
        DataFolder = device,
        ContentFolder = Engine.ContentFolder.Find(),
        Seed = 1,
    });

    public Game Game { get; }

    /// <summary>Draws to a PNG file.</summary>
    /// <param name="file">Where it goes.</param>
    /// <param name="size">The size of the picture in pixels.</param>
    /// <param name="scale">How many pixels one unit takes.</param>
    /// <param name="draw">Draws, with the upper left corner at 0, 0.</param>
    public void Save(string file, SKSizeI size, float scale, Action<Painter> draw)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height));
        var painter = new Painter(Game.Pictures);
        painter.Begin(surface.Canvas, null, scale);
        draw(painter);
        painter.End();
        surface.Save(file);
    }

    public void Dispose()
    {
        Game.Dispose();
        Directory.Delete(device, true);
    }
}
