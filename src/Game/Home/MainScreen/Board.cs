using Gameplay.Mode;
using SkiaSharp;

namespace UI;

/// <summary>The board below the battle, on which all else stands. It follows the ground when the battle moves up or down.</summary>
public sealed class Board : WindowArea
{
    /// <summary>The line of the canvas at which it begins while the battle has all its room.</summary>
    public const float LowTop = 1456;

    /// <summary>Where the ground of the battle lies, and how large its picture is, while the battle has all its room.</summary>
    public static readonly (float Ground, float Size) Low = (1308, 1.3f);

    /// <summary>The same where something is missing on the board, the skills or the menu: the battle takes that room too.</summary>
    public static readonly (float Ground, float Size) Lowest = (1442, 1.3f);

    private const float HighGround = 560;
    private const float HighSize = 0.84f;
    private const float HighGiant = 0.62f;

    // What tells how the battle stands, down to the highest heads.
    private const float Head = 210;

    // Of the height that a tall window adds, the battle takes half.
    private const float TallShare = 0.5f;
    private const float Edge = 8;
    private const float BelowSheet = 270;
    private const byte Veil = 0xB0;

    /// <summary>How much lower than in a window of the usual shape it begins while something is open.</summary>
    public static float Extra => Math.Max(0, Game.Current.Canvas.Visible.Height - Canvas.Height) * TallShare;

    /// <summary>How far below the window's upper edge it begins while something is open below a smaller battle.</summary>
    public static float HighLine => 630 + Extra;

    /// <summary>The same while something is open below it: all heads stay below what tells how the battle stands.</summary>
    public static (float Ground, float Size) High => FrameHigh(HighSize);

    /// <summary>The same with a giant, which would reach higher.</summary>
    public static (float Ground, float Size) HighWithGiant => FrameHigh(HighGiant);

    /// <summary>Whether something is open below a smaller battle, so that the fighters fill it.</summary>
    public static bool IsHigh => Game.Current.World.Camera.GroundLine < Low.Ground;

    /// <summary>The line at which it begins while the ground lies on another.</summary>
    public static float TopAt(float ground)
    {
        var top = Game.Current.Canvas.Visible.Top;
        var (line, high) = (HighLine + top, HighGround + Extra + top);
        return line + ((LowTop - line) * (ground - high) / (Low.Ground - high));
    }

    protected override SKRect Opaque => Area with { Top = Top + Edge };

    // The line at which it begins now, in its own space.
    private float Top => TopAt(Game.World.Camera.GroundLine) - Game.Canvas.Visible.Top;

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        var top = Top;
        painter.Fill(new SKRect(0, top, Extent.X, top + Edge), Palette.Ink);
        painter.Fill(new SKRect(0, top + Edge, Extent.X, Extent.Y), Palette.Back);
        if (IsHigh && Extent.X > Canvas.Width + Edge && ManagerModeBase.Instance?.Object.Get<Scenery>() is { } land)
        {
            // In a wide window the land is drawn again to the left and right of the open sheet.
            var seen = Game.Canvas.Visible;
            var below = seen with { Top = seen.Top + top + Edge };
            painter.Push(Matrix3x2.CreateTranslation(-seen.Left, -seen.Top));
            foreach (var side in (ReadOnlySpan<SKRect>)[below with { Right = 0 }, below with { Left = Canvas.Width }])
            {
                land.DrawAgain(painter, Low.Ground + BelowSheet, Low.Size, side);
                painter.Fill(side, Palette.Back.WithAlpha(Veil));
            }

            painter.Pop();
        }
    }

    private static (float Ground, float Size) FrameHigh(float size) => (
        HighGround + Extra + Game.Current.Canvas.Visible.Top,
        Math.Min(size * (HighGround + Extra - Head) / (HighGround - Head), Low.Size));
}
