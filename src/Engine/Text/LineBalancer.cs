namespace Engine;

/// <summary>
/// Moves line breaks so that a text reads well: no line has a single word or character left over, and sentences begin
/// on lines of their own where that needs no more lines.
/// </summary>
internal static class LineBalancer
{
    // The cost of a line that ends within a sentence, and how much less it is at a comma or the like. These costs are
    // divided by the number of lines, and added to how uneven the lines are.
    private const float Sentence = 0.4f;
    private const float ClauseBonus = 0.08f;

    // The cost of a line that ends between a number and what it counts, or within a Chinese or Japanese word.
    private const float Torn = 0.7f;

    /// <summary>A last line shorter than this share of the longest looks forgotten.</summary>
    private const float Forgotten = 0.3f;

    /// <summary>Returns the same glyphs on as many lines, none of which is wider than the width.</summary>
    /// <param name="text">The text of the glyphs.</param>
    /// <param name="glyphs">All of them.</param>
    /// <param name="lines">The lines when each takes as many words as fit.</param>
    /// <param name="width">The width that a line may take.</param>
    /// <param name="always">Whether to move words even if no line is too short, as in centred texts.</param>
    public static List<TextLine> BalanceLines(string text, Glyph[] glyphs, List<TextLine> lines, float width, bool always)
    {
        var even = new List<TextLine>(lines.Count);
        for (var i = 0; i < lines.Count;)
        {
            var count = 1;
            while (i + count < lines.Count && !HasBreak(text, glyphs, lines[i + count - 1].End, lines[i + count].First))
            {
                count++;
            }

            var paragraph = lines.GetRange(i, count);
            var isFine = count == 1 || (!always && paragraph[^1].Width > Forgotten * paragraph.Max(static line => line.Width)
                && !paragraph[..^1].Exists(line =>
                    line.End > line.First && EndsBadly(text, glyphs[line.First].Character, glyphs[line.End - 1].Character)));
            even.AddRange(isFine ? paragraph : Divide(text, glyphs, paragraph, width) ?? paragraph);
            i += count;
        }

        return even;
    }

    // Chinese and Japanese words have no spaces between them; only punctuation tells where one ends.
    private static bool IsInWord(char character) => LineBreaks.IsIdeograph(character) && char.IsLetter(character);

    // Whether a line ends within a word, behind a number, which belongs to what it counts, or behind the first word of
    // a sentence, which looks lost there.
    private static bool EndsBadly(string text, int first, int last)
    {
        var space = text.LastIndexOf(' ', last, last - first + 1);
        return IsInWord(text[last]) || CostBehind(text[last]) == Torn
            || (space > first && CostBehind(text[space - 1]) == 0 && CostBehind(text[last]) > 0);
    }

    private static bool HasBreak(string text, Glyph[] glyphs, int from, int to)
    {
        for (var i = from; i < to; i++)
        {
            if (text[glyphs[i].Character] == '\n')
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Returns the best division into as many lines, or null if a word is too long for any.</summary>
    private static List<TextLine>? Divide(string text, Glyph[] glyphs, List<TextLine> lines, float width)
    {
        var spots = Spots(text, glyphs, lines[0].First, lines[^1].End);
        var middle = (spots[^1].Inked - spots[0].Start) / lines.Count;

        // Dynamic programming. For each number of lines and each spot: the least cost to get there, and from where.
        var costs = new float[lines.Count + 1, spots.Count];
        var before = new int[lines.Count + 1, spots.Count];
        for (var line = 0; line <= lines.Count; line++)
        {
            for (var to = 0; to < spots.Count; to++)
            {
                costs[line, to] = line == 0 && to == 0 ? 0 : float.PositiveInfinity;
                for (var from = to - 1; line > 0 && from >= 0 && spots[to].Inked - spots[from].Start <= width + Wrapping.Slack; from--)
                {
                    var off = (spots[to].Inked - spots[from].Start - middle) / middle;
                    var cost = costs[line - 1, from] + (off * off) + (spots[to].Cost / lines.Count);
                    if (cost < costs[line, to])
                    {
                        (costs[line, to], before[line, to]) = (cost, from);
                    }
                }
            }
        }

        if (float.IsInfinity(costs[lines.Count, spots.Count - 1]))
        {
            return null;
        }

        var divided = new TextLine[lines.Count];
        for (var (line, to) = (lines.Count, spots.Count - 1); line > 0; line--)
        {
            var from = before[line, to];
            divided[line - 1] = new TextLine(spots[from].First, spots[to].End, spots[to].Inked - spots[from].Start, false);
            to = from;
        }

        return [.. divided];
    }

    private static List<Spot> Spots(string text, Glyph[] glyphs, int first, int end)
    {
        var spots = new List<Spot> { new(first, first, 0, 0, 0) };
        var (pen, inked, inkEnd) = (0f, 0f, first);
        for (var i = first; i < end; i++)
        {
            var character = glyphs[i].Character;
            if (i > first && character != glyphs[i - 1].Character && LineBreaks.Before(text, character))
            {
                // No line ends behind spaces at its start.
                var cost = inkEnd == first ? float.PositiveInfinity
                    : IsInWord(text[character - 1]) && IsInWord(text[character]) ? Torn
                    : CostBehind(text[glyphs[inkEnd - 1].Character]);
                spots.Add(new Spot(i, inkEnd, pen, inked, cost));
            }

            pen += glyphs[i].Advance;
            if (!LineBreaks.IsSpace(text[character]))
            {
                (inked, inkEnd) = (pen, i + 1);
            }
        }

        spots.Add(new Spot(end, inkEnd, pen, inked, 0));
        return spots;
    }

    private static float CostBehind(char last) => last switch
    {
        '.' or '!' or '?' or '。' or '！' or '？' => 0,
        ',' or ';' or ':' or '，' or '；' or '：' or '、' => Sentence - ClauseBonus,
        >= '0' and <= '9' => Torn,
        _ => Sentence,
    };

    /// <summary>A place where a line may end.</summary>
    /// <param name="First">The first glyph behind it.</param>
    /// <param name="End">One behind the last visible glyph before it.</param>
    /// <param name="Start">Where the glyph behind it stands if no line ends.</param>
    /// <param name="Inked">Where the last visible glyph before it ends.</param>
    /// <param name="Cost">How badly a line ends here.</param>
    private readonly record struct Spot(int First, int End, float Start, float Inked, float Cost);
}
