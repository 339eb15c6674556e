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
    public int MaxLength { get; set; }

    public string Text
    {
        get => text;
        set
        {
            text = Sanitize(value, MaxLength);
            Caret = SelectionStart = text.Length;
        }
    }

    /// <summary>The position of the caret, where the next character is inserted.</summary>
    public int Caret { get; private set; }

    /// <summary>The other end of the selection, or the position of the caret if nothing is selected.</summary>
    public int SelectionStart { get; private set; }

    public (int From, int To) Selection => (Math.Min(SelectionStart, Caret), Math.Max(SelectionStart, Caret));

    public string SelectedText => text[Selection.From..Selection.To];

    /// <summary>Replaces the selection with a text, as far as the limit allows.</summary>
    public void Write(string addedText)
    {
        var (from, to) = Selection;
        var unselectedText = text.Remove(from, to - from);
        addedText = Sanitize(addedText, MaxLength == 0 ? 0 : MaxLength - CountGraphemes(unselectedText));
        if (MaxLength > 0 && CountGraphemes(unselectedText) >= MaxLength)
        {
            addedText = "";
        }

        text = unselectedText.Insert(from, addedText);
        Caret = SelectionStart = from + addedText.Length;
    }

    public void Delete(bool forward, bool byWord)
    {
        if (SelectionStart == Caret)
        {
            Caret = FindBoundary(Caret, forward, byWord);
        }

        Write("");
    }

    public void Move(bool forward, bool byWord, bool select)
    {
        var (from, to) = Selection;
        MoveCaret(!select && from != to ? (forward ? to : from) : FindBoundary(Caret, forward, byWord), select);
    }

    /// <summary>Moves the caret to an index, or to the beginning of the grapheme that has this index.</summary>
    public void MoveCaret(int index, bool select)
    {
        var boundaryIndex = UpdateBoundaries().BinarySearch(Math.Clamp(index, 0, text.Length));
        Caret = boundaries[boundaryIndex < 0 ? ~boundaryIndex - 1 : boundaryIndex];
        SelectionStart = select ? SelectionStart : Caret;
    }

    public void SelectAll()
    {
        SelectionStart = 0;
        Caret = text.Length;
    }

    public void SelectWord(int index)
    {
        SelectionStart = index < text.Length && IsInWord(index) ? index : FindBoundary(index, false, true);
        while (SelectionStart > 0 && IsInWord(SelectionStart - 1))
        {
            SelectionStart--;
        }

        Caret = SelectionStart;
        while (Caret < text.Length && IsInWord(Caret))
        {
            Caret++;
        }
    }

    private static int CountGraphemes(string text) => new StringInfo(text).LengthInTextElements;

    // Removes line breaks and other control characters, and what is longer than the limit.
    private static string Sanitize(string text, int limit)
    {
        text = string.Concat(text.Where(static character => !char.IsControl(character)));
        var elements = new StringInfo(text);
        return limit > 0 && elements.LengthInTextElements > limit ? elements.SubstringByTextElements(0, limit) : text;
    }

    private bool IsInWord(int index) => char.IsLetterOrDigit(text[index]) || char.IsSurrogate(text[index]);

    /// <summary>Returns the beginning of the next grapheme or word, or of the previous one.</summary>
    private int FindBoundary(int from, bool forward, bool byWord)
    {
        var boundaryIndex = UpdateBoundaries().BinarySearch(from);
        boundaryIndex = boundaryIndex < 0 ? ~boundaryIndex : boundaryIndex;
        do
        {
            boundaryIndex = Math.Clamp(boundaryIndex + (forward ? 1 : -1), 0, boundaries.Count - 1);
        }
        while (byWord && boundaryIndex > 0 && boundaryIndex < boundaries.Count - 1 && !StartsWord(boundaries[boundaryIndex]));
        return boundaries[boundaryIndex];
    }

    private List<int> UpdateBoundaries()
    {
        boundaries.Clear();
        boundaries.AddRange(StringInfo.ParseCombiningCharacters(text));
        boundaries.Add(text.Length);
        return boundaries;
    }

    private bool StartsWord(int index) => IsInWord(index) && !IsInWord(index - 1);
}
