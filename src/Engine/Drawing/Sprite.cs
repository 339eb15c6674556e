using SkiaSharp;

namespace Engine;

/// <summary>
/// A picture, or a part of one. Its drawing is rasterised ("baked") for each size in which it is shown.
/// </summary>
public sealed class Sprite
{
    private Sprite? twin;

    internal Sprite(string name, SKRect box, SKRect? slice, SpriteSource source)
    {
        Name = name;
        Box = box;
        Slice = slice;
        Source = source;
    }

    /// <summary>Its key, such as icon_currency/gold.</summary>
    public string Name { get; }

    /// <summary>The position and size of the picture in its drawing, in the drawing's units.</summary>
    public SKRect Box { get; }

    /// <summary>
    /// The edges that keep their size when it is stretched (left, top, right, bottom), if it has any.
    /// </summary>
    public SKRect? Slice { get; }

    /// <summary>How far light or shadow of the picture reaches beyond the rectangle that it is drawn into.</summary>
    public float Overhang { get; init; }

    /// <summary>
    /// The picture to draw with a mirroring matrix: it is lit from the right, and so from the left once mirrored.
    /// </summary>
    public Sprite Mirrored => twin ??=
        new Sprite(Name, Box, Slice, Source with { IsMirrored = !Source.IsMirrored }) { twin = this };

    /// <summary>
    /// The largest size that the picture is baked for, as a factor of its designed size. Above that, the pixels are
    /// enlarged, as soft pictures allow.
    /// </summary>
    public float LargestBakedScale { get; set; } = float.PositiveInfinity;

    /// <summary>
    /// The share of the lower edge that is transparent at each of its ends. Further up it becomes ever less.
    /// </summary>
    /// <remarks>These corners aren't drawn, which saves the graphics card much work where large rays overlap.</remarks>
    public float Taper { get; set; }

    /// <summary>
    /// The rows that are opaque now across the whole width, in the drawing's units: they hide what lies behind them.
    /// </summary>
    /// <remarks>
    /// Only determined for sprites that are laid side by side with others, and empty until they are baked.
    /// </remarks>
    internal (float Top, float Bottom) OpaqueRows
    {
        get
        {
            var opaque = (Top: 0f, Bottom: 0f);
            var isKnown = false;
            foreach (var baked in Baked)
            {
                if (baked.Stage == BakedStage.Placed)
                {
                    opaque = isKnown
                        ? (Math.Max(opaque.Top, baked.OpaqueRows.Top), Math.Min(opaque.Bottom, baked.OpaqueRows.Bottom))
                        : baked.OpaqueRows;
                    isKnown = true;
                }
            }

            return opaque;
        }
    }

    internal SpriteSource Source { get; }

    /// <summary>The baked pixels of the sprite, finished or ordered, for each scale in which it is shown.</summary>
    internal List<BakedSprite> Baked { get; } = [];
}
