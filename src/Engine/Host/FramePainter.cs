using SkiaSharp;

namespace Engine;

/// <summary>Draws one frame of a game.</summary>
internal sealed class FramePainter(Game game)
{
    private readonly Painter painter = new(game.Pictures);

    /// <param name="canvas">The target, with the size in pixels that the game's canvas was fitted to.</param>
    /// <param name="context">The graphics context of the canvas, or null if it is drawn in memory.</param>
    public void Draw(SKCanvas canvas, GRContext? context)
    {
        var transform = game.Canvas.ToPixels;

        // A frame that failed may have left transforms and clips on the canvas.
        canvas.RestoreToCount(1);
        canvas.Clear(Palette.WindowBackground);
        canvas.Save();
        canvas.Translate(transform.M31, transform.M32);
        painter.Begin(canvas, context, game.Canvas.Scale);

        // Parts of the world that the interface covers are normally not drawn. Before unused pictures are removed from
        // the atlas, one frame draws them all the same, so that their pictures count as used.
        var drawsCoveredParts = game.Pictures.Atlas.IsCleanupNext;
        var isWorldHidden = !drawsCoveredParts && game.Interface.UpdateCover();
        if (!game.IsWorldHidden && !isWorldHidden)
        {
            painter.PushClip(drawsCoveredParts ? game.Canvas.VisibleArea : game.Interface.FindUncoveredArea());
            game.World.Draw(painter);
            painter.PopClip();
        }

        game.Interface.Draw(painter);
        painter.End();
        canvas.Restore();
    }
}
