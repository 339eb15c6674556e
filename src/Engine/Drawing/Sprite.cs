using SkiaSharp;

namespace Engine;

/// <summary>
/// A picture, or a part of one. It is rasterised ("baked") for each size in which it is shown.
/// </summary>
public sealed class Sprite
{
    private Sprite? mirroredSprite;

    internal Sprite(string name, SKRect box, SKRect? slice, SpriteSource source)
    {
        Name = name;
        Box = box;
        NinePatchEdges = slice;
        Source = source;
    }

    /// <summary>
    /// The key of the picture, such as icon_currency/gold. A part of a picture has # and its name added.
    /// </summary>
    public string Name { get; }

    /// <summary>The position and size of the picture in its drawing, in the drawing's units.</summary>
    public SKRect Box { get; }

    /// <summary>
    /// The widths of the edges that keep their size when the picture is stretched (nine-patch), if it has any.
    /// </summary>
    public SKRect? NinePatchEdges { get; }

    /// <summary>How far light or shadow extends beyond the rectangle into which the picture is drawn.</summary>
    public float Overhang { get; init; }

    /// <summary>
    /// The sprite to use with a mirroring matrix. It is lit from the right, and so from the left once it is mirrored.
    /// </summary>
    public Sprite Mirrored => mirroredSprite ??=
        new Sprite(Name, Box, NinePatchEdges, Source with { IsMirrored = !Source.IsMirrored }) { mirroredSprite = this };

    /// <summary>
    /// The largest size for which the picture is baked, as a factor of its designed size. Above that, its pixels are
    /// enlarged, which isn't visible in soft pictures.
    /// </summary>
    public float LargestBakedScale { get; set; } = float.PositiveInfinity;

    /// <summary>
    /// The share of the lower edge that is cut off at each of its ends. The picture becomes a trapezium.
    /// </summary>
    /// <remarks>
    /// Set it for large rays, whose lower corners are transparent: drawing them would cost much time.
    /// </remarks>
    public float Taper { get; set; }

    /// <summary>
    /// The rows that are opaque across the whole width in all baked scales, in the drawing's units.
    /// </summary>
    /// <remarks>Only determined for sprites that join others, and empty until they are baked.</remarks>
    internal (float Top, float Bottom) OpaqueRows
    {
        get
        {
            var commonRows = (Top: 0f, Bottom: 0f);
            var isKnown = false;
            foreach (var baked in Baked)
            {
                if (baked.Stage == BakedStage.Placed)
                {
                    commonRows = isKnown
                        ? (Math.Max(commonRows.Top, baked.OpaqueRows.Top), Math.Min(commonRows.Bottom, baked.OpaqueRows.Bottom))
                        : baked.OpaqueRows;
                    isKnown = true;
                }
            }

            return commonRows;
        }
    }

    internal SpriteSource Source { get; }

    /// <summary>The baked pixels for each scale in which the sprite is shown, finished or not.</summary>
    internal List<BakedSprite> Baked { get; } = [];
}
