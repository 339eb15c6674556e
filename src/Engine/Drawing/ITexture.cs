using SkiaSharp;

namespace Engine;

/// <summary>An image to which pictures can be written at any time, also after others were drawn from it.</summary>
internal interface ITexture : IDisposable
{
    SKImage Image { get; }

    /// <summary>Writes pixels to an area, row after row.</summary>
    void Write(SKRectI area, ReadOnlySpan<uint> pixels);
}
