using SkiaSharp;

namespace Engine;

/// <summary>
/// The pixels of one picture, text or glyph on a sheet, which are kept for as long as they are drawn.
/// </summary>
internal abstract class AtlasRegion
{
    /// <summary>The sheet they are on; null while they can't be drawn.</summary>
    public AtlasPage? Page { get; set; }

    /// <summary>Where on the sheet they lie.</summary>
    public SKRectI Bounds { get; set; }

    /// <summary>The last frame in which they were needed.</summary>
    public long LastWanted { get; set; }

    /// <summary>For how many frames they are kept after that.</summary>
    public virtual int FramesKept => 600;

    /// <summary>Called after they were removed from their sheet.</summary>
    public virtual void Dropped()
    {
    }
}
