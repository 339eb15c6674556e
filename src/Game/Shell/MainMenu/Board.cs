using Engine;
using SkiaSharp;

namespace UI;

/// <summary>The board below the battle, on which all else stands. It follows the ground when the battle moves up or down.</summary>
public sealed class Board : WindowArea
{
    /// <summary>The line of the canvas at which it begins while the battle has all its room.</summary>
    public const float LowTop = 1456;

    /// <summary>The line at which it begins while something is open below a smaller battle.</summary>
    public const float HighTop = 630;

    /// <summary>Where the ground of the battle lies, and how large its picture is, in both cases.</summary>
    public static readonly (float Ground, float Size) Low = (1308, 1.45f);

    /// <inheritdoc cref="Low"/>
    public static readonly (float Ground, float Size) High = (556, 1);

    private const float Edge = 8;
    private static readonly SKColor Face = new(0xFF2A2260);
    private static readonly SKColor Ink = new(0xFF1B1236);

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);
        var share = (Game.World.Camera.GroundLine - High.Ground) / (Low.Ground - High.Ground);
        var top = HighTop + ((LowTop - HighTop) * share) - Game.Canvas.Visible.Top;
        painter.Fill(new SKRect(0, top, Extent.X, top + Edge), Ink);
        painter.Fill(new SKRect(0, top + Edge, Extent.X, Extent.Y), Face);
    }
}
