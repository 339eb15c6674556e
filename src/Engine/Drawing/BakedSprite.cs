using SkiaSharp;

namespace Engine;

/// <summary>The stages in which a picture is rasterised ("baked") and placed in the texture atlas.</summary>
internal enum BakedStage
{
    /// <summary>The pixels are needed, but are not in the queue of the <see cref="SpriteBaker"/> yet.</summary>
    Needed,

    /// <summary>The pixels will be baked in the background.</summary>
    Queued,

    /// <summary>The pixels are being baked.</summary>
    Baking,

    /// <summary>The pixels exist, but aren't on a page of the texture atlas yet.</summary>
    Baked,

    /// <summary>The pixels are on a page of the texture atlas, and can be drawn.</summary>
    Placed,

    /// <summary>
    /// The pixels were removed from their page. A new BakedSprite is made when they are needed again.
    /// </summary>
    Dropped,
}

/// <summary>The pixels of a sprite at one scale, which may still have to be baked.</summary>
internal sealed class BakedSprite(Sprite sprite, float scale) : AtlasRegion
{
    private volatile BakedStage stage;

    public Sprite Sprite { get; } = sprite;

    /// <summary>The pixels per unit of the drawing.</summary>
    public float Scale { get; } = scale;

    /// <summary>
    /// The stage of the pixels. Only the game's thread sets it. Other threads call <see cref="TryStartBaking"/> and
    /// <see cref="FinishBaking"/>.
    /// </summary>
    public BakedStage Stage
    {
        get => stage;
        set => stage = value;
    }

    /// <summary>The number of the first of the successive frames in which the pixels were needed.</summary>
    public long NeededSinceFrame { get; set; }

    /// <summary>The part of the page to draw, in pixels.</summary>
    public SKRect PageArea { get; set; }

    /// <summary>The part of the drawing that the pixels show, in its units.</summary>
    public SKRect Area { get; set; }

    /// <summary>
    /// The rows that are opaque across the whole width, in the drawing's units: they hide what lies behind them.
    /// </summary>
    /// <remarks>Only determined for sprites that are laid side by side with others.</remarks>
    public (float Top, float Bottom) OpaqueRows { get; set; }

    // A few large pictures take most of the memory, so they are dropped sooner.
    public override int MaxUnusedFrames =>
        Bounds.Width * Bounds.Height > TextureAtlas.LargePicturePixels ? base.MaxUnusedFrames / 3 : base.MaxUnusedFrames;

    public override void Dropped()
    {
        stage = BakedStage.Dropped;
        Sprite.Baked.Remove(this);
    }

    /// <summary>Returns true for the first thread that calls it, which then bakes the pixels.</summary>
    public bool TryStartBaking()
    {
        var previousStage = stage;
        return previousStage < BakedStage.Baking &&
            Interlocked.CompareExchange(ref stage, BakedStage.Baking, previousStage) == previousStage;
    }

    /// <summary>Marks the pixels as baked, unless they are on their page already.</summary>
    public void FinishBaking() => Interlocked.CompareExchange(ref stage, BakedStage.Baked, BakedStage.Baking);
}
