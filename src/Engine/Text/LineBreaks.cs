using System.Globalization;

namespace Engine;

/// <summary>
/// The rules for where a line may end: behind spaces and hyphens, and between Chinese and Japanese characters.
/// </summary>
internal static class LineBreaks
{
    // Characters that Chinese and Japanese texts never have at the beginning of a line.
    private const string NeverAtLineStart =
        "!%),.:;?]}¢°·’”†‡›»℃‰…、。〃々〉》」』】〕〗〙〛〞〟ぁぃぅぇぉっゃゅょゎ゛゜ゝゞ゠ァィゥェォッャュョヮヵヶ・ーヽヾ" +
        "！％），．：；？］｝～｠｡｣､･";

    // Characters that Chinese and Japanese texts never have at the end of a line.
    private const string NeverAtLineEnd = "$([{£¥‘“‹«〈《「『【〔〖〘〚〝＄（［｛｟｢￡￥";

    /// <summary>Whether a line may end before the character at an index.</summary>
    public static bool IsAllowedBefore(string text, int index)
    {
        if (index <= 0 || index >= text.Length)
        {
            return false;
        }

        var previous = text[index - 1];
        var next = text[index];
        if (IsSpace(next) || char.IsLowSurrogate(next) || ForbidsBreaks(previous) || ForbidsBreaks(next))
        {
            return false;
        }

        if (IsSpace(previous))
        {
            return true;
        }

        if (previous is '-' or '\u2010' or '\u2013' or '\u2014')
        {
            // "3-7", "5-fold" and "-x" stay whole.
            return index > 1 && char.IsLetter(text[index - 2]) && char.IsLetter(next);
        }

        return (IsIdeograph(previous) || IsIdeograph(next)) && !NeverAtLineStart.Contains(next) && !NeverAtLineEnd.Contains(previous);
    }

    /// <summary>Whether a character is a space at which lines may end. At the end of a line it has no width.</summary>
    public static bool IsSpace(char character) => character is ' ' or '\t' or '\n' or '\r' or '\u3000' or '\u200B'
        or (>= '\u2000' and <= '\u200A' and not '\u2007');

    /// <summary>
    /// Whether lines may end on either side of a character. Korean has words, and reads best when they stay whole.
    /// </summary>
    public static bool IsIdeograph(char character) =>
        character is (>= '\u2E80' and <= '\u9FFF') or (>= '\uF900' and <= '\uFAFF') or (>= '\uFF00' and <= '\uFFEF')
        || char.IsSurrogate(character);

    // Whether a character forbids a line break on both of its sides, such as a non-breaking space or a combining mark.
    private static bool ForbidsBreaks(char character) =>
        character is '\u00A0' or '\u2007' or '\u202F' or '\u2060' or '\u200D' or (>= '\uFE00' and <= '\uFE0F')
        || char.GetUnicodeCategory(character) is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark;
}
