using SkiaSharp;

namespace Engine;

/// <summary>
/// Runs a game like <see cref="HeadlessHost"/> and draws any frame of it to a picture, without a window.
/// </summary>
public sealed class PictureHost : HeadlessHost
{
    private readonly FramePainter painter;
    private readonly SKSurface surface;

    public PictureHost(GameOptions options, GameProgram program, int width = 1080, int height = 1920)
        : base(options, game =>
        {
            game.Canvas.Fit(width, height);
            program(game);
        }, draws: true)
    {
        painter = new FramePainter(Game);
        surface = SKSurface.Create(new SKImageInfo(width, height));
    }

    /// <summary>Draws the current frame.</summary>
    public SKImage Draw()
    {
        painter.Draw(surface.Canvas, null);
        return surface.Snapshot();
    }

    /// <summary>Draws the current frame into a PNG file.</summary>
    public void Save(string path)
    {
        using var image = Draw();
        image.Save(path);
    }

    protected override void Close()
    {
        surface.Dispose();
        base.Close();
    }
}
