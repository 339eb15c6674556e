using SkiaSharp;

namespace Engine;

/// <summary>An image that pictures are written onto one by one, while it is being drawn from.</summary>
internal interface ITexture : IDisposable
{
    SKImage Image { get; }

    /// <summary>Writes pixels to a place, row after row.</summary>
    void Write(SKRectI place, ReadOnlySpan<uint> pixels);
}
