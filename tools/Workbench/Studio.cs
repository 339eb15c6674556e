using SkiaSharp;

namespace Workbench;

/// <summary>A game without a window, with a temporary data folder, which draws into PNG files.</summary>
public sealed class Studio : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("workbench").FullName;

    public Studio() => Game = new Game(new GameOptions
    {
        DataFolder = folder,
        ContentFolder = Engine.ContentFolder.Find(),
        Seed = 1,
    });

    public Game Game { get; }

    /// <summary>Draws to a PNG file.</summary>
    /// <param name="file">The path of the file.</param>
    /// <param name="size">The size of the picture in pixels.</param>
    /// <param name="scale">Pixels per unit.</param>
    /// <param name="draw">Draws the content. The upper left corner is at 0, 0.</param>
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
        Directory.Delete(folder, true);
    }
}
