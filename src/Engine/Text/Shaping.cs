using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>Divides a text into runs of one font and one direction, and turns them into glyphs.</summary>
internal static class Shaping
{
    public static Glyph[] Shape(string text, bool heavy)
    {
        var mainFace = Fonts.GetMainFace(heavy);
        var glyphs = new List<Glyph>(text.Length);
        var start = 0;
        var runFace = mainFace;
        var isRunRightToLeft = false;
        for (var i = 0; i < text.Length;)
        {
            var character = DecodeAt(text, i, out var length);
            if (character.Value is '\n' or '\r')
            {
                Flush(i);
                glyphs.Add(new Glyph(0, null, i, false, 0, 0, 0));
                start = i + length;
            }
            else if (!BelongsToPrevious(character) || i == start)
            {
                var characterFace = Fonts.FindFace(character.Value, mainFace);
                var isRightToLeft = IsRightToLeft(character.Value) || (isRunRightToLeft && IsBeforeRightToLeft(text, i));
                if (characterFace != runFace || isRightToLeft != isRunRightToLeft)
                {
                    Flush(i);
                    (start, runFace, isRunRightToLeft) = (i, characterFace, isRightToLeft);
                }
            }

            i += length;
        }

        Flush(text.Length);
        return [.. glyphs];

        void Flush(int end)
        {
            if (end > start)
            {
                runFace.Shape(text, start, end - start, isRunRightToLeft, glyphs);
            }
        }
    }

    private static Rune DecodeAt(string text, int index, out int length)
    {
        Rune.DecodeFromUtf16(text.AsSpan(index), out var rune, out length);
        return rune;
    }

    // Combining marks, joiners and variation selectors belong to the character before them, and are shown by its font.
    private static bool BelongsToPrevious(Rune character) => character.Value is 0x200D ||
        Rune.GetUnicodeCategory(character) is UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark
            or UnicodeCategory.EnclosingMark;

    // Hebrew, Arabic and their neighbours.
    private static bool IsRightToLeft(int character) =>
        character is (>= 0x590 and <= 0x8FF) or (>= 0xFB1D and <= 0xFDFF) or (>= 0xFE70 and <= 0xFEFE);

    // Spaces and punctuation between two right-to-left words run from right to left, too.
    private static bool IsBeforeRightToLeft(string text, int index)
    {
        while (index < text.Length && text[index] != '\n' && !char.IsLetterOrDigit(text[index]))
        {
            index++;
        }

        return index < text.Length && IsRightToLeft(text[index]);
    }
}
