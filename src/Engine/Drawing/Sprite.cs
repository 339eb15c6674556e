using SkiaSharp;

namespace Engine;

/// <summary>A picture, or a piece of one, that can be drawn at any size: it is baked once at the size it is shown in.</summary>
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

    /// <summary>The key it was asked for under, such as icon_currency/gold.</summary>
    public string Name { get; }

    /// <summary>Where it lies in its drawing, in the drawing's own units.</summary>
    public SKRect Box { get; }

    /// <summary>The edges that keep their size when it is stretched (left, top, right, bottom), if it has any.</summary>
    public SKRect? Slice { get; }

    /// <summary>How far it reaches beyond what it is stretched over: light, or a shadow.</summary>
    public float Overhang { get; init; }

    /// <summary>The same picture lit for being shown mirrored. Draw it with a mirroring matrix.</summary>
    public Sprite Mirrored => twin ??=
        new Sprite(Name, Box, Slice, Source with { IsMirrored = !Source.IsMirrored }) { twin = this };

    /// <summary>It is never baked larger than this, compared to how it is drawn: for large soft ones that come closer.</summary>
    public float MostDetail { get; set; } = float.PositiveInfinity;

    /// <summary>How much of its width is clear on either side of its lower edge, and ever less further up.</summary>
    /// <remarks>A graphics card is spared it, which tells where large rays lie on each other.</remarks>
    public float Taper { get; set; }

    /// <summary>From where to where it hides all behind it now, across its whole width, in the drawing's units.</summary>
    /// <remarks>Known of what is laid side by side with others. As long as there are no pixels of it, it hides nothing.</remarks>
    internal (float Top, float Bottom) Whole
    {
        get
        {
            var whole = (Top: 0f, Bottom: 0f);
            var isKnown = false;
            foreach (var baked in Baked)
            {
                if (baked.Stage == BakedStage.Placed)
                {
                    whole = isKnown
                        ? (Math.Max(whole.Top, baked.Whole.Top), Math.Min(whole.Bottom, baked.Whole.Bottom))
                        : baked.Whole;
                    isKnown = true;
                }
            }

            return whole;
        }
    }

    internal SpriteSource Source { get; }

    /// <summary>What it was baked to, or soon will be: one for each scale in which it is shown.</summary>
    internal List<BakedSprite> Baked { get; } = [];
}
