using SkiaSharp;

namespace Engine;

/// <summary>A sprite in one scale: first it is wanted, then baked, then it has a place on a sheet.</summary>
internal sealed class BakedSprite(Sprite sprite, float scale) : Patch
{
    private int claimed;

    public Sprite Sprite { get; } = sprite;

    /// <summary>How many pixels one unit of the drawing takes.</summary>
    public float Scale { get; } = scale;

    /// <summary>The frame since which it has been wanted without a break.</summary>
    public long WantedSince { get; set; }

    /// <summary>Whether somebody has been asked to bake it.</summary>
    public bool IsOrdered { get; set; }

    /// <summary>Whether the baking is done, though it may not be on a sheet yet.</summary>
    public bool IsBaked { get; set; }

    /// <summary>The part of the sheet to draw, in pixels.</summary>
    public SKRect From { get; set; }

    /// <summary>What these pixels cover, in the drawing's units.</summary>
    public SKRect Area { get; set; }

    // A few large pictures take most of the memory, so they are dropped sooner.
    public override int Patience => Room.Width * Room.Height > Sheets.LargePixels ? base.Patience / 3 : base.Patience;

    public override void Dropped() => Sprite.Baked.Remove(this);

    /// <summary>True for the first who wants to bake it.</summary>
    public bool Claim() => Interlocked.Exchange(ref claimed, 1) == 0;
}
