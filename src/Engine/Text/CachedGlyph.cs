using SkiaSharp;

namespace Engine;

/// <summary>
/// The cached pixels of one character: its outline, if it has one, and its fill to the right of that.
/// </summary>
/// <param name="character">The character.</param>
/// <param name="advance">The distance to the next character, in units of the text.</param>
/// <param name="size">The size of the fill in pixels, and also that of the outline.</param>
internal sealed class CachedGlyph(char character, float advance, SKSizeI size) : AtlasRegion
{
    public char Character => character;

    public float Advance => advance;

    public SKSizeI Size => size;

    /// <summary>The area of the outline on its page, or an empty one if there is none.</summary>
    public SKRect Outline => SKRect.Create(Bounds.Left, Bounds.Top, Bounds.Width - size.Width, size.Height);

    /// <summary>The area of the fill on its page.</summary>
    public SKRect Fill => SKRect.Create(Bounds.Right - size.Width, Bounds.Top, size.Width, size.Height);
}
