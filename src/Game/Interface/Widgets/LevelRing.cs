using SkiaSharp;

namespace UI;

/// <summary>A ring with a level in its middle.</summary>
public sealed class LevelRing : Box
{
    /// <param name="size">The outer diameter of the ring.</param>
    /// <param name="thickness">The thickness of the ring.</param>
    /// <param name="level">The node with the level.</param>
    /// <param name="innerColor">The colour inside the ring, or null for that of a list row.</param>
    public LevelRing(float size, float thickness, Node level, SKColor? innerColor = null)
    {
        var innerSize = size - (2 * thickness);
        Size = size;
        CornerRadius = size / 2;
        Fill = Palette.Gold;
        Children =
        [
            new Node { Size = innerSize, CornerRadius = innerSize / 2, Fill = innerColor ?? Palette.Row, Anchor = Anchor.Middle },
            level,
        ];
    }
}
