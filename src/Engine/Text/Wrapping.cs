namespace Engine;

/// <summary>Divides shaped glyphs into lines. All measures are in ems.</summary>
internal static class Wrapping
{
    /// <summary>
    /// A tolerance, so that rounding never wraps a text that is given exactly the width that it measured.
    /// </summary>
    public const float Slack = 0.001f;

    public static List<TextLine> Wrap(string text, Glyph[] glyphs, float width, int maxLines, float ellipsis)
    {
        var lines = new List<TextLine>();
        var first = 0;
        while (true)
        {
            var next = Fill(text, glyphs, first, width, out var line);
            if (maxLines > 0 && lines.Count == maxLines - 1 && next <= glyphs.Length)
            {
                lines.Add(Cut(text, glyphs, line, width, ellipsis));
                return lines;
            }

            lines.Add(line);
            if (next > glyphs.Length)
            {
                return lines;
            }

            first = next;
        }
    }

    /// <summary>The widest run of glyphs between two places where a line may end.</summary>
    public static float LongestWordWidth(string text, Glyph[] glyphs)
    {
        var longest = 0f;
        var word = 0f;
        for (var i = 0; i < glyphs.Length; i++)
        {
            if (glyphs[i].Face is null || (StartsCluster(glyphs, i) && LineBreaks.Before(text, glyphs[i].Character)))
            {
                word = 0;
            }

            word += LineBreaks.IsSpace(text[glyphs[i].Character]) ? 0 : glyphs[i].Advance;
            longest = Math.Max(longest, word);
        }

        return longest;
    }

    /// <summary>
    /// Fills one line, and returns the first glyph of the next one, or an index beyond the end if there is none.
    /// </summary>
    private static int Fill(string text, Glyph[] glyphs, int first, float width, out TextLine line)
    {
        var pen = 0f;
        var filled = new TextLine(first, first, 0, false);
        var atBreak = filled;
        var breakAt = first;
        for (var i = first; i < glyphs.Length; i++)
        {
            var glyph = glyphs[i];
            if (text[glyph.Character] == '\n')
            {
                line = filled;
                return i + 1;
            }

            var starts = StartsCluster(glyphs, i);
            if (starts && i > first && LineBreaks.Before(text, glyph.Character))
            {
                (breakAt, atBreak) = (i, filled);
            }

            pen += glyph.Advance;
            if (LineBreaks.IsSpace(text[glyph.Character]))
            {
                continue;
            }

            if (pen > width + Slack && i > first)
            {
                if (breakAt > first)
                {
                    line = atBreak;
                    return breakAt;
                }

                // A single word wider than the line: it breaks between characters rather than run out of its place.
                if (starts && filled.End > first)
                {
                    line = filled;
                    return i;
                }
            }

            filled = new TextLine(first, i + 1, pen, false);
        }

        line = filled;
        return glyphs.Length + 1;
    }

    private static TextLine Cut(string text, Glyph[] glyphs, TextLine line, float width, float ellipsis)
    {
        // If the ellipsis doesn't fit, words are removed, or characters if there is only one word.
        var end = line.End;
        var pen = line.Width;
        var whole = true;
        while (end > line.First && (pen + ellipsis > width + Slack || !whole))
        {
            end--;
            pen -= glyphs[end].Advance;
            whole = LineBreaks.Before(text, glyphs[end].Character);
        }

        if (end == line.First)
        {
            (end, pen) = (line.End, line.Width);
            while (end > line.First && (pen + ellipsis > width + Slack || !StartsCluster(glyphs, end)))
            {
                pen -= glyphs[--end].Advance;
            }
        }

        while (end > line.First && LineBreaks.IsSpace(text[glyphs[end - 1].Character]))
        {
            pen -= glyphs[--end].Advance;
        }

        return new TextLine(line.First, end, pen + ellipsis, true);
    }

    private static bool StartsCluster(Glyph[] glyphs, int index) =>
        index == 0 || index >= glyphs.Length || glyphs[index].Character != glyphs[index - 1].Character;
}
