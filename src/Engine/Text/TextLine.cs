namespace Engine;

/// <summary>One line of a text.</summary>
/// <param name="First">The index of the first glyph.</param>
/// <param name="End">The index behind the last visible glyph.</param>
/// <param name="Width">The width in ems, without spaces at the end, but with an ellipsis.</param>
/// <param name="IsCut">Whether the line ends with an ellipsis.</param>
internal readonly record struct TextLine(int First, int End, float Width, bool IsCut);
