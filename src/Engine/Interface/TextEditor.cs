using System.Globalization;

namespace Engine;

/// <summary>One line of text that is being written: its caret, its selection, and what keys do to them.</summary>
internal sealed class TextEditor
{
    private readonly List<int> marks = [];
    private string text = "";

    /// <summary>The most characters as a reader counts them (graphemes), or 0 for any number.</summary>
    public int Limit { get; set; }

    public string Text
    {
        get => text;
        set
        {
            text = Clean(value, Limit);
            Caret = Start = text.Length;
        }
    }

    /// <summary>Where the next character goes.</summary>
    public int Caret { get; private set; }

    /// <summary>Where the selection began; the same as the caret when nothing is selected.</summary>
    public int Start { get; private set; }

    public (int From, int To) Selection => (Math.Min(Start, Caret), Math.Max(Start, Caret));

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
        Caret = Start = from + added.Length;
    }

    public void Delete(bool forward, bool word)
    {
        if (Start == Caret)
        {
            Caret = Step(Caret, forward, word);
        }

        Write("");
    }

    public void Move(bool forward, bool word, bool select)
    {
        var (from, to) = Selection;
        Put(!select && from != to ? (forward ? to : from) : Step(Caret, forward, word), select);
    }

    /// <summary>Moves the caret to a place, or to the beginning of the grapheme that this place is in.</summary>
    public void Put(int place, bool select)
    {
        var at = Marks().BinarySearch(Math.Clamp(place, 0, text.Length));
        Caret = marks[at < 0 ? ~at - 1 : at];
        Start = select ? Start : Caret;
    }

    public void SelectAll()
    {
        Start = 0;
        Caret = text.Length;
    }

    public void SelectWord(int place)
    {
        Start = place < text.Length && IsWord(place) ? place : Step(place, false, true);
        while (Start > 0 && IsWord(Start - 1))
        {
            Start--;
        }

        Caret = Start;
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

    /// <summary>Returns the place of the next grapheme, or of the next beginning of a word.</summary>
    private int Step(int from, bool forward, bool word)
    {
        var at = Marks().BinarySearch(from);
        at = at < 0 ? ~at : at;
        do
        {
            at = Math.Clamp(at + (forward ? 1 : -1), 0, marks.Count - 1);
        }
        while (word && at > 0 && at < marks.Count - 1 && !IsEdge(marks[at]));
        return marks[at];
    }

    /// <summary>Returns where each grapheme begins, and the end of the text.</summary>
    private List<int> Marks()
    {
        marks.Clear();
        marks.AddRange(StringInfo.ParseCombiningCharacters(text));
        marks.Add(text.Length);
        return marks;
    }

    // Whether a word begins there.
    private bool IsEdge(int place) => IsWord(place) && !IsWord(place - 1);
}
