using SkiaSharp;

namespace Engine;

/// <summary>The cached pixels of a text, so that it is drawn like a picture.</summary>
internal sealed class CachedText : AtlasRegion
{
    // For how many frames a text must keep a new scale before it is rasterised again.
    private const int FramesBeforeRerendering = 10;

    // The scale at which the text was last drawn, the first frame with that scale, and the first of the successive
    // frames in which the text was drawn.
    private float drawnScale;
    private long scaleChangeFrame;
    private long firstDrawnFrame;

    /// <summary>The pixels per unit of the text.</summary>
    public float Scale { get; set; }

    /// <summary>The offset of the pixels from the corner of the text.</summary>
    public SKPointI Corner { get; set; }

    /// <summary>Whether the text has the same size as in the last frame.</summary>
    public bool IsResting => LastNeededFrame > scaleChangeFrame;

    // Counters and clocks are texts too. Their pixels are soon out of date, so they are dropped early.
    public override int MaxUnusedFrames => 120;

    /// <summary>Remembers that the text is drawn in a frame, and at what scale.</summary>
    public void MarkDrawn(float scale, long frame)
    {
        firstDrawnFrame = LastNeededFrame < frame - 1 ? frame : firstDrawnFrame;
        if (drawnScale != scale || LastNeededFrame < frame - 1)
        {
            drawnScale = scale;
            scaleChangeFrame = frame;
        }

        LastNeededFrame = frame;
    }

    /// <summary>
    /// Whether to rasterise the text now. This happens in the second frame, because a text that changes in each frame
    /// isn't worth it.
    /// </summary>
    /// <param name="atOnce">Whether to rasterise new texts in their first frame.</param>
    public bool NeedsRendering(bool atOnce) => Page is null
        ? atOnce || LastNeededFrame > firstDrawnFrame
        : drawnScale != Scale && LastNeededFrame - scaleChangeFrame >= FramesBeforeRerendering;
}
