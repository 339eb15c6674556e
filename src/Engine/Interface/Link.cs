using SkiaSharp;

namespace Engine;

/// <summary>A run of characters of a label's text, tags included, that can be tapped, and the colour of its line.</summary>
public readonly record struct Link(int Start, int Length, SKColor Color);
