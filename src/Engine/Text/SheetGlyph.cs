using SkiaSharp;

namespace Engine;

/// <summary>One character of a sheet of ready glyphs.</summary>
/// <param name="Outline">Its outline on the sheet, in pixels; empty if the style has none.</param>
/// <param name="Fill">Its fill on the sheet, in pixels, as large as the outline.</param>
/// <param name="Advance">How far the next character stands, in units of the text.</param>
internal readonly record struct SheetGlyph(SKRect Outline, SKRect Fill, float Advance);
