namespace Engine;

/// <summary>One shaped glyph: its measures are in ems, its character an index of the text without tags.</summary>
internal readonly record struct Glyph(
    ushort Id, Face? Face, int Character, bool RightToLeft, float Advance, float X, float Y);
