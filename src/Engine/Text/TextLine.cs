namespace Engine;

/// <summary>One line of a text: some of its glyphs, and where they lie.</summary>
/// <param name="First">The first glyph.</param>
/// <param name="End">One behind the last glyph that is drawn.</param>
/// <param name="Width">The width without spaces at the end, the ellipsis included.</param>
/// <param name="IsCut">Whether an ellipsis stands for what follows.</param>
internal readonly record struct TextLine(int First, int End, float Width, bool IsCut);
