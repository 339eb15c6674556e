using SkiaSharp;

namespace Engine;

/// <summary>Pixels that have a place on a sheet for as long as somebody wants them.</summary>
internal abstract class Patch
{
    /// <summary>The sheet they are on, once they can be drawn.</summary>
    public Sheet? Sheet { get; set; }

    /// <summary>Where on the sheet they lie.</summary>
    public SKRectI Room { get; set; }

    /// <summary>The last frame that wanted them.</summary>
    public long LastWanted { get; set; }

    /// <summary>For how many frames they are kept when nobody wants them.</summary>
    public virtual int Patience => 600;

    /// <summary>Called when they have lost their place.</summary>
    public virtual void Dropped()
    {
    }
}
