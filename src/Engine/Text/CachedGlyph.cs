using SkiaSharp;

namespace Engine;

/// <summary>The cached pixels of one character: its outline, if it has one, with its fill beside it.</summary>
/// <param name="character">The character.</param>
/// <param name="advance">How far the next character stands, in units of the text.</param>
/// <param name="size">The size of its fill in pixels, which is that of its outline too.</param>
internal sealed class CachedGlyph(char character, float advance, SKSizeI size) : AtlasRegion
{
    public char Character => character;

    public float Advance => advance;

    public SKSizeI Size => size;

    /// <summary>Where on its page its outline lies; empty if it has none.</summary>
    public SKRect Outline => SKRect.Create(Bounds.Left, Bounds.Top, Bounds.Width - size.Width, size.Height);

    /// <summary>Where on its page its fill lies.</summary>
    public SKRect Fill => SKRect.Create(Bounds.Right - size.Width, Bounds.Top, size.Width, size.Height);
}
