using SkiaSharp;

namespace UI;

/// <summary>A level in the middle of a ring.</summary>
public sealed class LevelRing : Box
{
    /// <param name="size">Its width and height.</param>
    /// <param name="line">How thick the ring is.</param>
    /// <param name="level">The node with the level.</param>
    /// <param name="inside">The colour inside the ring, if not that of a row.</param>
    public LevelRing(float size, float line, Node level, SKColor? inside = null)
    {
        var room = size - (2 * line);
        Size = size;
        Corner = size / 2;
        Fill = Palette.Gold;
        Children = [new Node { Size = room, Corner = room / 2, Fill = inside ?? Palette.Row, Anchor = Anchor.Middle }, level];
    }
}
