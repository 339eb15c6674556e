namespace Engine;

/// <summary>Keys by what they do in a text field, which is the same on every system.</summary>
public enum Key
{
    None, Enter, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, SelectAll, Copy, Cut, Paste,
}

/// <summary>Keys held down together with another one.</summary>
[Flags]
public enum KeyModifiers
{
    None = 0,

    /// <summary>Extends a selection.</summary>
    Shift = 1,

    /// <summary>Moves or deletes by whole words.</summary>
    Word = 2,
}
