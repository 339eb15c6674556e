using Gameplay.Mode;
using SkiaSharp;

namespace UI;

/// <summary>The panel below the battle, behind skills and menu. Its upper edge follows the battle's ground.</summary>
public sealed class Board : WindowArea
{
    /// <summary>The y coordinate at which the board begins with the <see cref="DefaultFraming"/>.</summary>
    public const float DefaultTop = 1456;

    /// <summary>The y coordinate of the battle's ground, and the battle's scale, while no sheet is open below it.</summary>
    public static readonly (float GroundLine, float Magnification) DefaultFraming = (1308, 1.3f);

    /// <summary>
    /// Like <see cref="DefaultFraming"/>, while there is no skill bar or no menu. The battle takes up their space, too.
    /// </summary>
    public static readonly (float GroundLine, float Magnification) FramingWithoutSkills = (1442, 1.3f);

    private const float RaisedGroundLine = 560;
    private const float RaisedMagnification = 0.84f;
    private const float RaisedMagnificationWithBigBoss = 0.62f;

    // The lower edge of the display of the battle's progress. The heads of all characters must stay below it.
    private const float ProgressBottom = 210;

    // The battle's share of the additional height of a tall window.
    private const float ExtraHeightShare = 0.5f;
    private const float EdgeHeight = 8;
    private const float SideSceneryOffset = 270;
    private const byte ShadeAlpha = 0xB0;

    /// <summary>How much lower the board begins in a tall window, while a sheet is open below the battle.</summary>
    public static float ExtraHeight => Math.Max(0, Game.Current.Canvas.VisibleArea.Height - Canvas.Height) * ExtraHeightShare;

    /// <summary>The distance between the window's upper edge and the board while a sheet is open below the battle.</summary>
    public static float RaisedTop => 630 + ExtraHeight;

    /// <summary>
    /// Like <see cref="DefaultFraming"/>, while a sheet is open below the battle. The heads of all characters stay
    /// below the display of the battle's progress.
    /// </summary>
    public static (float GroundLine, float Magnification) RaisedFraming => GetRaisedFraming(RaisedMagnification);

    /// <summary>Like <see cref="RaisedFraming"/>, but with a smaller scale for a big boss, who is taller.</summary>
    public static (float GroundLine, float Magnification) RaisedFramingWithBigBoss => GetRaisedFraming(RaisedMagnificationWithBigBoss);

    /// <summary>Whether a sheet is open below the battle, which is smaller then.</summary>
    public static bool IsRaised => Game.Current.World.Camera.GroundLine < DefaultFraming.GroundLine;

    /// <summary>Returns the y coordinate at which the board begins.</summary>
    /// <param name="groundLine">The y coordinate of the battle's ground.</param>
    public static float TopAt(float groundLine)
    {
        var windowTop = Game.Current.Canvas.VisibleArea.Top;
        var (raisedTop, raisedGround) = (RaisedTop + windowTop, RaisedGroundLine + ExtraHeight + windowTop);
        return raisedTop + ((DefaultTop - raisedTop) * (groundLine - raisedGround) / (DefaultFraming.GroundLine - raisedGround));
    }

    protected override SKRect OpaqueArea => Area with { Top = Top + EdgeHeight };

    // The upper edge of the board, in the coordinates of this node.
    private float Top => TopAt(Game.World.Camera.GroundLine) - Game.Canvas.VisibleArea.Top;

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        var top = Top;
        painter.Fill(new SKRect(0, top, Extent.X, top + EdgeHeight), Palette.Ink);
        painter.Fill(new SKRect(0, top + EdgeHeight, Extent.X, Extent.Y), Palette.WindowBackground);
        if (IsRaised && Extent.X > Canvas.Width + EdgeHeight && ManagerModeBase.Instance?.Object.Get<Scenery>() is { } scenery)
        {
            // In a wide window the scenery is drawn again to the left and right of the open sheet.
            var visibleArea = Game.Canvas.VisibleArea;
            var boardArea = visibleArea with { Top = visibleArea.Top + top + EdgeHeight };
            painter.Push(Matrix3x2.CreateTranslation(-visibleArea.Left, -visibleArea.Top));
            foreach (var side in (ReadOnlySpan<SKRect>)[boardArea with { Right = 0 }, boardArea with { Left = Canvas.Width }])
            {
                scenery.DrawInArea(painter, DefaultFraming.GroundLine + SideSceneryOffset, DefaultFraming.Magnification, side);
                painter.Fill(side, Palette.WindowBackground.WithAlpha(ShadeAlpha));
            }

            painter.Pop();
        }
    }

    private static (float GroundLine, float Magnification) GetRaisedFraming(float magnification) => (
        RaisedGroundLine + ExtraHeight + Game.Current.Canvas.VisibleArea.Top,
        Math.Min(
            magnification * (RaisedGroundLine + ExtraHeight - ProgressBottom) / (RaisedGroundLine - ProgressBottom),
            DefaultFraming.Magnification));
}
