using SkiaSharp;

namespace Engine;

/// <summary>How far the pixels of a picture have come.</summary>
internal enum BakedStage
{
    /// <summary>Somebody would like to show them.</summary>
    Wanted,

    /// <summary>They will be baked in the background.</summary>
    Ordered,

    /// <summary>They are being baked.</summary>
    Baking,

    /// <summary>They exist, and get their place on a sheet as soon as somebody looks.</summary>
    Baked,

    /// <summary>They are on their sheet.</summary>
    Placed,

    /// <summary>They were let go. Whoever wants them again begins anew.</summary>
    Dropped,
}

/// <summary>A sprite in one scale, and whether there are pixels of it.</summary>
internal sealed class BakedSprite(Sprite sprite, float scale) : Patch
{
    private volatile BakedStage stage;

    public Sprite Sprite { get; } = sprite;

    /// <summary>How many pixels one unit of the drawing takes.</summary>
    public float Scale { get; } = scale;

    /// <summary>How far it is. The game's thread alone sets it; others claim it, and tell when they have finished.</summary>
    public BakedStage Stage
    {
        get => stage;
        set => stage = value;
    }

    /// <summary>The frame since which it has been wanted without a break.</summary>
    public long WantedSince { get; set; }

    /// <summary>The part of the sheet to draw, in pixels.</summary>
    public SKRect From { get; set; }

    /// <summary>What these pixels cover, in the drawing's units.</summary>
    public SKRect Area { get; set; }

    /// <summary>From where to where it hides all behind it, across its whole width, in the drawing's units.</summary>
    /// <remarks>Known of what is laid side by side with others.</remarks>
    public (float Top, float Bottom) Whole { get; set; }

    // A few large pictures take most of the memory, so they are dropped sooner.
    public override int Patience => Room.Width * Room.Height > Sheets.LargePixels ? base.Patience / 3 : base.Patience;

    public override void Dropped()
    {
        stage = BakedStage.Dropped;
        Sprite.Baked.Remove(this);
    }

    /// <summary>True for the first who wants to bake it.</summary>
    public bool Claim()
    {
        var was = stage;
        return was < BakedStage.Baking && Interlocked.CompareExchange(ref stage, BakedStage.Baking, was) == was;
    }

    /// <summary>Tells that its pixels exist. They may be on their sheet already.</summary>
    public void Finish() => Interlocked.CompareExchange(ref stage, BakedStage.Baked, BakedStage.Baking);
}
