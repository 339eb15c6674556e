namespace Engine;

/// <summary>Keys by their function in a text field, which is independent of the system's shortcuts.</summary>
public enum Key
{
    None, Enter, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End, SelectAll, Copy, Cut, Paste,
}

/// <summary>Modifier keys, by their function in a text field.</summary>
[Flags]
public enum KeyModifiers
{
    None = 0,

    /// <summary>Extends a selection.</summary>
    Shift = 1,

    /// <summary>Moves or deletes by whole words.</summary>
    Word = 2,
}
