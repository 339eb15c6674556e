using SkiaSharp;

namespace UI;

/// <summary>A violet night, nearly closed, over the whole window.</summary>
internal sealed class Night() : Gradient(Dark, Bright, Dark)
{
    private static readonly SKColor Dark = new(0xF51C1340);
    private static readonly SKColor Bright = new(0xF543258C);
}
