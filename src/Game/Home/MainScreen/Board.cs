using Gameplay.Mode;
using SkiaSharp;

namespace UI;

/// <summary>The panel below the battle, behind skills and menu. It moves up and down with the ground there.</summary>
public sealed class Board : WindowArea
{
    /// <summary>The y coordinate at which the board begins while no sheet is open below the battle.</summary>
    public const float DefaultTop = 1456;

    /// <summary>The y coordinate of the battle's ground, and its scale, while no sheet is open below it.</summary>
    public static readonly (float Ground, float Size) DefaultFraming = (1308, 1.3f);

    /// <summary>
    /// Like <see cref="DefaultFraming"/>, while skills or menu are missing: the battle takes their room, too.
    /// </summary>
    public static readonly (float Ground, float Size) FramingWithoutSkills = (1442, 1.3f);

    private const float RaisedGround = 560;
    private const float RaisedSize = 0.84f;
    private const float RaisedSizeWithGiant = 0.62f;

    // The height of the display of the battle's progress, which the fighters' heads must not reach.
    private const float ProgressHeight = 210;

    // The battle's share of the height that a tall window adds.
    private const float TallShare = 0.5f;
    private const float Edge = 8;
    private const float BelowSheet = 270;
    private const byte ShadeAlpha = 0xB0;

    /// <summary>How much lower the board begins in a tall window while a sheet is open below the battle.</summary>
    public static float ExtraHeight => Math.Max(0, Game.Current.Canvas.Visible.Height - Canvas.Height) * TallShare;

    /// <summary>The distance of the board from the window's upper edge while a sheet is open below the fight.</summary>
    public static float RaisedTop => 630 + ExtraHeight;

    /// <summary>
    /// Like <see cref="DefaultFraming"/>, while a sheet is open below the battle. All heads stay below the display of
    /// its progress.
    /// </summary>
    public static (float Ground, float Size) RaisedFraming => GetRaisedFraming(RaisedSize);

    /// <summary>Like <see cref="RaisedFraming"/>, but smaller, because a giant is taller.</summary>
    public static (float Ground, float Size) RaisedFramingWithGiant => GetRaisedFraming(RaisedSizeWithGiant);

    /// <summary>Whether a sheet is open below the battle, which is smaller then.</summary>
    public static bool IsRaised => Game.Current.World.Camera.GroundLine < DefaultFraming.Ground;

    /// <summary>Returns the y coordinate at which the board begins for one of the battle's ground.</summary>
    public static float TopAt(float ground)
    {
        var top = Game.Current.Canvas.Visible.Top;
        var (line, high) = (RaisedTop + top, RaisedGround + ExtraHeight + top);
        return line + ((DefaultTop - line) * (ground - high) / (DefaultFraming.Ground - high));
    }

    protected override SKRect OpaqueArea => Area with { Top = Top + Edge };

    // Where the board begins now, in its own coordinates.
    private float Top => TopAt(Game.World.Camera.GroundLine) - Game.Canvas.Visible.Top;

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        var top = Top;
        painter.Fill(new SKRect(0, top, Extent.X, top + Edge), Palette.Ink);
        painter.Fill(new SKRect(0, top + Edge, Extent.X, Extent.Y), Palette.Back);
        if (IsRaised && Extent.X > Canvas.Width + Edge && ManagerModeBase.Instance?.Object.Get<Scenery>() is { } land)
        {
            // In a wide window the land is drawn again to the left and right of the open sheet.
            var seen = Game.Canvas.Visible;
            var below = seen with { Top = seen.Top + top + Edge };
            painter.Push(Matrix3x2.CreateTranslation(-seen.Left, -seen.Top));
            foreach (var side in (ReadOnlySpan<SKRect>)[below with { Right = 0 }, below with { Left = Canvas.Width }])
            {
                land.DrawAgain(painter, DefaultFraming.Ground + BelowSheet, DefaultFraming.Size, side);
                painter.Fill(side, Palette.Back.WithAlpha(ShadeAlpha));
            }

            painter.Pop();
        }
    }

    private static (float Ground, float Size) GetRaisedFraming(float size) => (
        RaisedGround + ExtraHeight + Game.Current.Canvas.Visible.Top,
        Math.Min(size * (RaisedGround + ExtraHeight - ProgressHeight) / (RaisedGround - ProgressHeight), DefaultFraming.Size));
}
