using SkiaSharp;

namespace Engine;

/// <summary>The cached pixels of a text, so that it is drawn like a picture.</summary>
internal sealed class CachedText : AtlasRegion
{
    /// <summary>For how many frames a text must be shown in a new size before its pixels are made anew.</summary>
    private const int SteadyFrames = 10;

    private float shown;
    private long shownSince;
    private long wantedSince;

    /// <summary>How many pixels one unit of the text takes.</summary>
    public float Scale { get; set; }

    /// <summary>The offset of the pixels from the corner of the text.</summary>
    public SKPointI Corner { get; set; }

    /// <summary>Whether the text has the same size as in the last frame.</summary>
    public bool IsResting => LastWanted > shownSince;

    // Counters and clocks are texts too: their pictures are soon out of date, so they are dropped early.
    public override int FramesKept => 120;

    /// <summary>Notes that the text is drawn in a frame, and how large.</summary>
    public void MarkDrawn(float scale, long frame)
    {
        wantedSince = LastWanted < frame - 1 ? frame : wantedSince;
        if (shown != scale || LastWanted < frame - 1)
        {
            shown = scale;
            shownSince = frame;
        }

        LastWanted = frame;
    }

    /// <summary>
    /// Whether to rasterise the text now. A text must be shown for two frames first, as one that changes in each
    /// frame isn't worth it.
    /// </summary>
    /// <param name="atOnce">Whether this frame has to be complete, so that nothing can wait.</param>
    public bool IsDue(bool atOnce) => Page is null
        ? atOnce || LastWanted > wantedSince
        : shown != Scale && LastWanted - shownSince >= SteadyFrames;
}
