using SkiaSharp;

namespace Engine;

/// <summary>The pixels of one picture, text or glyph on a page of the <see cref="TextureAtlas"/>.</summary>
internal abstract class AtlasRegion
{
    /// <summary>The page that has the pixels, or null if there are none.</summary>
    public AtlasPage? Page { get; set; }

    /// <summary>The area of the pixels on the page.</summary>
    public SKRectI Bounds { get; set; }

    /// <summary>The number of the last frame in which the pixels were needed.</summary>
    public long LastNeededFrame { get; set; }

    /// <summary>For how many frames the pixels are kept after <see cref="LastNeededFrame"/>.</summary>
    public virtual int MaxUnusedFrames => 600;

    /// <summary>Called after the pixels were removed from their page.</summary>
    public virtual void Dropped()
    {
    }
}
