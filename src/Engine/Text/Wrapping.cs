namespace Engine;

/// <summary>Divides shaped glyphs into lines, each with as many words as fit. All measures are in ems.</summary>
internal static class Wrapping
{
    /// <summary>
    /// A tolerance, so that rounding never wraps a text that is given exactly the width that it measured.
    /// </summary>
    public const float WidthTolerance = 0.001f;

    /// <param name="text">The text of the glyphs.</param>
    /// <param name="glyphs">All glyphs of the text.</param>
    /// <param name="width">The width that a line may have.</param>
    /// <param name="maxLines">The highest number of lines, or 0. A longer text is cut off with an ellipsis.</param>
    /// <param name="ellipsisWidth">The width of the ellipsis.</param>
    public static List<TextLine> Wrap(string text, Glyph[] glyphs, float width, int maxLines, float ellipsisWidth)
    {
        var lines = new List<TextLine>();
        var first = 0;
        while (true)
        {
            var nextIndex = FillLine(text, glyphs, first, width, out var line);
            if (maxLines > 0 && lines.Count == maxLines - 1 && nextIndex <= glyphs.Length)
            {
                lines.Add(CutWithEllipsis(text, glyphs, line, width, ellipsisWidth));
                return lines;
            }

            lines.Add(line);
            if (nextIndex > glyphs.Length)
            {
                return lines;
            }

            first = nextIndex;
        }
    }

    /// <summary>Returns the width of the widest part within which no line may end.</summary>
    public static float LongestWordWidth(string text, Glyph[] glyphs)
    {
        var longestWidth = 0f;
        var wordWidth = 0f;
        for (var i = 0; i < glyphs.Length; i++)
        {
            if (glyphs[i].Face is null || (StartsCluster(glyphs, i) && LineBreaks.IsAllowedBefore(text, glyphs[i].Character)))
            {
                wordWidth = 0;
            }

            wordWidth += LineBreaks.IsSpace(text[glyphs[i].Character]) ? 0 : glyphs[i].Advance;
            longestWidth = Math.Max(longestWidth, wordWidth);
        }

        return longestWidth;
    }

    /// <summary>
    /// Fills one line, and returns the first glyph of the next one, or an index beyond the end if there is none.
    /// </summary>
    private static int FillLine(string text, Glyph[] glyphs, int first, float width, out TextLine line)
    {
        var lineWidth = 0f;
        var lineUpToHere = new TextLine(first, first, 0, false);
        var lineUpToBreak = lineUpToHere;
        var breakIndex = first;
        for (var i = first; i < glyphs.Length; i++)
        {
            var glyph = glyphs[i];
            if (text[glyph.Character] == '\n')
            {
                line = lineUpToHere;
                return i + 1;
            }

            var startsCluster = StartsCluster(glyphs, i);
            if (startsCluster && i > first && LineBreaks.IsAllowedBefore(text, glyph.Character))
            {
                (breakIndex, lineUpToBreak) = (i, lineUpToHere);
            }

            lineWidth += glyph.Advance;
            if (LineBreaks.IsSpace(text[glyph.Character]))
            {
                continue;
            }

            if (lineWidth > width + WidthTolerance && i > first)
            {
                if (breakIndex > first)
                {
                    line = lineUpToBreak;
                    return breakIndex;
                }

                // A word that is wider than the line breaks between its characters.
                if (startsCluster && lineUpToHere.End > first)
                {
                    line = lineUpToHere;
                    return i;
                }
            }

            lineUpToHere = new TextLine(first, i + 1, lineWidth, false);
        }

        line = lineUpToHere;
        return glyphs.Length + 1;
    }

    /// <summary>Shortens a line so that an ellipsis fits behind it.</summary>
    private static TextLine CutWithEllipsis(string text, Glyph[] glyphs, TextLine line, float width, float ellipsisWidth)
    {
        // If the ellipsis doesn't fit, words are removed, or characters if there is only one word.
        var end = line.End;
        var lineWidth = line.Width;
        var isAtBreak = true;
        while (end > line.First && (lineWidth + ellipsisWidth > width + WidthTolerance || !isAtBreak))
        {
            end--;
            lineWidth -= glyphs[end].Advance;
            isAtBreak = LineBreaks.IsAllowedBefore(text, glyphs[end].Character);
        }

        if (end == line.First)
        {
            (end, lineWidth) = (line.End, line.Width);
            while (end > line.First && (lineWidth + ellipsisWidth > width + WidthTolerance || !StartsCluster(glyphs, end)))
            {
                lineWidth -= glyphs[--end].Advance;
            }
        }

        while (end > line.First && LineBreaks.IsSpace(text[glyphs[end - 1].Character]))
        {
            lineWidth -= glyphs[--end].Advance;
        }

        return new TextLine(line.First, end, lineWidth + ellipsisWidth, true);
    }

    // Glyphs of one character, such as a letter and its accent, form a cluster, which stays together.
    private static bool StartsCluster(Glyph[] glyphs, int index) =>
        index == 0 || index >= glyphs.Length || glyphs[index].Character != glyphs[index - 1].Character;
}
