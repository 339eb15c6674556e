using SkiaSharp;

namespace Engine;

/// <summary>A part of a label's text, counted with its tags, that can be tapped, and its underline's colour.</summary>
public readonly record struct Link(int Start, int Length, SKColor Color);
