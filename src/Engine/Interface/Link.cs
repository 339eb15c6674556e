using SkiaSharp;

namespace Engine;

/// <summary>A part of a label's text that can be clicked, and the colour of its underline.</summary>
/// <param name="Start">The first character. Characters of colour tags count too.</param>
/// <param name="Length">The number of characters.</param>
/// <param name="Color">The colour of the underline.</param>
public readonly record struct Link(int Start, int Length, SKColor Color);
