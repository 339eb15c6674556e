using System.Globalization;

namespace Engine;

/// <summary>The text, caret and selection of a <see cref="TextInput"/>, and the changes that keys make.</summary>
/// <remarks>All positions are indices into the text. The caret is never inside a grapheme.</remarks>
internal sealed class TextEditor
{
    // Where each grapheme begins, and the end of the text.
    private readonly List<int> boundaries = [];
    private string text = "";

    /// <summary>The highest number of characters as a reader counts them (graphemes), or 0 for any number.</summary>
    public int Limit { get; set; }

    public string Text
    {
        get => text;
        set
        {
            text = Clean(value, Limit);
            Caret = SelectionStart = text.Length;
        }
    }

    /// <summary>The position of the caret, where the next character is inserted.</summary>
    public int Caret { get; private set; }

    /// <summary>The other end of the selection, or the position of the caret if nothing is selected.</summary>
    public int SelectionStart { get; private set; }

    public (int From, int To) Selection => (Math.Min(SelectionStart, Caret), Math.Max(SelectionStart, Caret));

    public string Selected => text[Selection.From..Selection.To];

    /// <summary>Replaces the selection with a text, as far as the limit allows.</summary>
    public void Write(string added)
    {
        var (from, to) = Selection;
        var rest = text.Remove(from, to - from);
        added = Clean(added, Limit == 0 ? 0 : Limit - Length(rest));
        if (Limit > 0 && Length(rest) >= Limit)
        {
            added = "";
        }

        text = rest.Insert(from, added);
        Caret = SelectionStart = from + added.Length;
    }

    public void Delete(bool forward, bool byWord)
    {
        if (SelectionStart == Caret)
        {
            Caret = Step(Caret, forward, byWord);
        }

        Write("");
    }

    public void Move(bool forward, bool byWord, bool select)
    {
        var (from, to) = Selection;
        MoveCaret(!select && from != to ? (forward ? to : from) : Step(Caret, forward, byWord), select);
    }

    /// <summary>Moves the caret to an index, or to the beginning of the grapheme that has this index.</summary>
    public void MoveCaret(int index, bool select)
    {
        var found = FindBoundaries().BinarySearch(Math.Clamp(index, 0, text.Length));
        Caret = boundaries[found < 0 ? ~found - 1 : found];
        SelectionStart = select ? SelectionStart : Caret;
    }

    public void SelectAll()
    {
        SelectionStart = 0;
        Caret = text.Length;
    }

    public void SelectWord(int index)
    {
        SelectionStart = index < text.Length && IsWord(index) ? index : Step(index, false, true);
        while (SelectionStart > 0 && IsWord(SelectionStart - 1))
        {
            SelectionStart--;
        }

        Caret = SelectionStart;
        while (Caret < text.Length && IsWord(Caret))
        {
            Caret++;
        }
    }

    private static int Length(string text) => new StringInfo(text).LengthInTextElements;

    // Removes line breaks and other control characters, and what is longer than the limit.
    private static string Clean(string text, int limit)
    {
        text = string.Concat(text.Where(static character => !char.IsControl(character)));
        var elements = new StringInfo(text);
        return limit > 0 && elements.LengthInTextElements > limit ? elements.SubstringByTextElements(0, limit) : text;
    }

    private bool IsWord(int index) => char.IsLetterOrDigit(text[index]) || char.IsSurrogate(text[index]);

    /// <summary>Returns the beginning of the next grapheme or word, or of the previous one.</summary>
    private int Step(int from, bool forward, bool byWord)
    {
        var found = FindBoundaries().BinarySearch(from);
        found = found < 0 ? ~found : found;
        do
        {
            found = Math.Clamp(found + (forward ? 1 : -1), 0, boundaries.Count - 1);
        }
        while (byWord && found > 0 && found < boundaries.Count - 1 && !StartsWord(boundaries[found]));
        return boundaries[found];
    }

    private List<int> FindBoundaries()
    {
        boundaries.Clear();
        boundaries.AddRange(StringInfo.ParseCombiningCharacters(text));
        boundaries.Add(text.Length);
        return boundaries;
    }

    private bool StartsWord(int index) => IsWord(index) && !IsWord(index - 1);
}
