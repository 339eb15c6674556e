using SkiaSharp;

namespace Engine;

/// <summary>Draws what there is to see of a game in one frame.</summary>
internal sealed class FramePainter(Game game)
{
    private readonly Painter painter = new(game.Pictures);

    /// <param name="canvas">As many pixels as the game's canvas was fitted to.</param>
    /// <param name="context">The graphics context of the canvas, or none for one in memory.</param>
    public void Draw(SKCanvas canvas, GRContext? context)
    {
        var place = game.Canvas.ToPixels;

        // A frame that failed may have left its places and clips behind.
        canvas.RestoreToCount(1);
        canvas.Clear(Palette.Back);
        canvas.Save();
        canvas.Translate(place.M31, place.M32);
        painter.Begin(canvas, context, game.Canvas.Scale);

        // What is covered will soon be seen again: it is drawn once before each look for pictures that nobody wants.
        var isWhole = game.Pictures.Sheets.IsTidiedNext;
        var isHidden = !isWhole && game.Interface.Cover();
        if (!game.IsCovered && !isHidden)
        {
            painter.PushClip(isWhole ? game.Canvas.Visible : game.Interface.FindOpen());
            game.World.Draw(painter);
            painter.PopClip();
        }

        game.Interface.Draw(painter);
        painter.End();
        canvas.Restore();
    }
}
