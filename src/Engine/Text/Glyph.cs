namespace Engine;

/// <summary>One shaped glyph. All measures are in ems.</summary>
/// <param name="Id">The number of the glyph in its font.</param>
/// <param name="Face">The font, or null for a line break.</param>
/// <param name="Character">The index of its character in the text without tags.</param>
/// <param name="RightToLeft">Whether the glyph belongs to a run that is written from right to left.</param>
/// <param name="Advance">The distance to the next glyph.</param>
/// <param name="X">An offset to the right.</param>
/// <param name="Y">An offset downwards.</param>
internal readonly record struct Glyph(
    ushort Id, Face? Face, int Character, bool RightToLeft, float Advance, float X, float Y);
