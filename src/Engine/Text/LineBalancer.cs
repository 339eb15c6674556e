namespace Engine;

/// <summary>
/// Moves line breaks so that a text reads well: no line has a single word or character left over, and sentences begin
/// on lines of their own where that needs no more lines.
/// </summary>
/// <remarks>
/// Each paragraph is handled alone, and keeps its number of lines. Every place where a line may end has a cost, which
/// is lowest at the end of a sentence. Lines cost more the further their length is from the average. Of all divisions,
/// the one with the least total cost is chosen.
/// </remarks>
internal static class LineBalancer
{
    // The cost of a line that ends within a sentence, and how much less it is at a comma or the like.
    private const float CostWithinSentence = 0.4f;
    private const float ClauseBonus = 0.08f;

    // The cost of a line that ends between a number and what it counts, or within a Chinese or Japanese word.
    private const float CostWithinWord = 0.7f;

    // A last line is too short if it is shorter than this share of the longest line.
    private const float MinShareOfLastLine = 0.3f;

    /// <summary>Returns the same glyphs on the same number of lines.</summary>
    /// <param name="text">The text of the glyphs.</param>
    /// <param name="glyphs">All glyphs of the text.</param>
    /// <param name="lines">The lines with as many words on each as fit.</param>
    /// <param name="width">The width that a line may have.</param>
    /// <param name="balancesAll">
    /// Whether to balance all paragraphs, as centred texts need it, and not only those whose last line is too short or
    /// whose lines end badly.
    /// </param>
    public static List<TextLine> BalanceLines(string text, Glyph[] glyphs, List<TextLine> lines, float width, bool balancesAll)
    {
        var balancedLines = new List<TextLine>(lines.Count);
        for (var i = 0; i < lines.Count;)
        {
            var lineCount = 1;
            while (i + lineCount < lines.Count && !HasLineBreak(text, glyphs, lines[i + lineCount - 1].End, lines[i + lineCount].First))
            {
                lineCount++;
            }

            var paragraph = lines.GetRange(i, lineCount);
            var readsWell = lineCount == 1 || (!balancesAll
                && paragraph[^1].Width > MinShareOfLastLine * paragraph.Max(static line => line.Width)
                && !paragraph[..^1].Exists(line =>
                    line.End > line.First && EndsBadly(text, glyphs[line.First].Character, glyphs[line.End - 1].Character)));
            balancedLines.AddRange(readsWell ? paragraph : Divide(text, glyphs, paragraph, width) ?? paragraph);
            i += lineCount;
        }

        return balancedLines;
    }

    // Chinese and Japanese words have no spaces between them. Only punctuation shows that a word has ended.
    private static bool IsInWord(char character) => LineBreaks.IsIdeograph(character) && char.IsLetter(character);

    // Whether a line ends within a word, behind a number, which belongs to what it counts, or behind the first word of
    // a sentence.
    private static bool EndsBadly(string text, int first, int last)
    {
        var lastSpaceIndex = text.LastIndexOf(' ', last, last - first + 1);
        return IsInWord(text[last]) || GetCostAfter(text[last]) == CostWithinWord
            || (lastSpaceIndex > first && GetCostAfter(text[lastSpaceIndex - 1]) == 0 && GetCostAfter(text[last]) > 0);
    }

    private static bool HasLineBreak(string text, Glyph[] glyphs, int from, int to)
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

    /// <summary>Returns the best division into the same number of lines, or null if a word is too long.</summary>
    private static List<TextLine>? Divide(string text, Glyph[] glyphs, List<TextLine> lines, float width)
    {
        var breaks = FindBreaks(text, glyphs, lines[0].First, lines[^1].End);
        var averageWidth = (breaks[^1].VisibleEnd - breaks[0].Start) / lines.Count;

        // Dynamic programming. For each number of lines and each break: the least cost of all lines up to that break,
        // and the break at which the last of these lines begins.
        var costs = new float[lines.Count + 1, breaks.Count];
        var previousBreaks = new int[lines.Count + 1, breaks.Count];
        for (var line = 0; line <= lines.Count; line++)
        {
            for (var to = 0; to < breaks.Count; to++)
            {
                costs[line, to] = line == 0 && to == 0 ? 0 : float.PositiveInfinity;
                for (var from = to - 1; line > 0 && from >= 0 && LineWidth(from, to) <= width + Wrapping.WidthTolerance; from--)
                {
                    var deviation = (LineWidth(from, to) - averageWidth) / averageWidth;
                    var cost = costs[line - 1, from] + (deviation * deviation) + (breaks[to].Cost / lines.Count);
                    if (cost < costs[line, to])
                    {
                        (costs[line, to], previousBreaks[line, to]) = (cost, from);
                    }
                }
            }
        }

        if (float.IsInfinity(costs[lines.Count, breaks.Count - 1]))
        {
            return null;
        }

        var dividedLines = new TextLine[lines.Count];
        for (var (line, to) = (lines.Count, breaks.Count - 1); line > 0; line--)
        {
            var from = previousBreaks[line, to];
            dividedLines[line - 1] = new TextLine(breaks[from].First, breaks[to].End, LineWidth(from, to), false);
            to = from;
        }

        return [.. dividedLines];

        float LineWidth(int from, int to) => breaks[to].VisibleEnd - breaks[from].Start;
    }

    private static List<Break> FindBreaks(string text, Glyph[] glyphs, int first, int end)
    {
        var breaks = new List<Break> { new(first, first, 0, 0, 0) };
        var (x, visibleEnd, lastVisible) = (0f, 0f, first);
        for (var i = first; i < end; i++)
        {
            var character = glyphs[i].Character;
            if (i > first && character != glyphs[i - 1].Character && LineBreaks.IsAllowedBefore(text, character))
            {
                // A line cannot consist of spaces alone.
                var cost = lastVisible == first ? float.PositiveInfinity
                    : IsInWord(text[character - 1]) && IsInWord(text[character]) ? CostWithinWord
                    : GetCostAfter(text[glyphs[lastVisible - 1].Character]);
                breaks.Add(new Break(i, lastVisible, x, visibleEnd, cost));
            }

            x += glyphs[i].Advance;
            if (!LineBreaks.IsSpace(text[character]))
            {
                (visibleEnd, lastVisible) = (x, i + 1);
            }
        }

        breaks.Add(new Break(end, lastVisible, x, visibleEnd, 0));
        return breaks;
    }

    private static float GetCostAfter(char lastCharacter) => lastCharacter switch
    {
        '.' or '!' or '?' or '。' or '！' or '？' => 0,
        ',' or ';' or ':' or '，' or '；' or '：' or '、' => CostWithinSentence - ClauseBonus,
        >= '0' and <= '9' => CostWithinWord,
        _ => CostWithinSentence,
    };

    /// <summary>A place where a line may end. All positions are those on a single line.</summary>
    /// <param name="First">The index of the first glyph of the next line.</param>
    /// <param name="End">The index behind the last visible glyph of this line.</param>
    /// <param name="Start">Where the first glyph of the next line begins.</param>
    /// <param name="VisibleEnd">Where the last visible glyph of this line ends.</param>
    /// <param name="Cost">The cost of a line that ends here.</param>
    private readonly record struct Break(int First, int End, float Start, float VisibleEnd, float Cost);
}
