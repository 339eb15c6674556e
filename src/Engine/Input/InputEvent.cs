using System.Numerics;

namespace Engine;

public enum InputKind
{
    /// <summary>A finger or the mouse button went down.</summary>
    Down,

    /// <summary>A pointer moved; the mouse also moves while no button is down.</summary>
    Move,

    /// <summary>A finger was lifted, or the mouse button released.</summary>
    Up,

    /// <summary>
    /// A pointer left the window, or its press was cancelled: a press or drag then ends without effect.
    /// </summary>
    Cancel,

    /// <summary>The mouse wheel was turned.</summary>
    Wheel,

    /// <summary>A key was pressed, or repeats while it is held down.</summary>
    Key,

    /// <summary>Finished text was typed.</summary>
    Text,

    /// <summary>The unfinished text of an input method changed; an empty one ends it.</summary>
    Composition,
}

/// <summary>One event of the player's input. Positions are in canvas units.</summary>
public readonly record struct InputEvent(InputKind Kind)
{
    /// <summary>0 is the mouse; fingers count from 1.</summary>
    public int Pointer { get; init; }

    public Vector2 Position { get; init; }

    /// <summary>
    /// The notches by which the wheel was turned: y is positive away from the player, x to the right.
    /// </summary>
    public Vector2 Wheel { get; init; }

    public Key Key { get; init; }

    public KeyModifiers Modifiers { get; init; }

    /// <summary>The text that was typed, or is being composed.</summary>
    public string Text { get; init; } = "";

    /// <summary>The position of the cursor in a composition.</summary>
    public int Cursor { get; init; }
}
