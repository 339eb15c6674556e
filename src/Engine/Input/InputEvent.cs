using System.Numerics;

namespace Engine;

public enum InputKind
{
    /// <summary>A finger or the mouse button went down.</summary>
    Down,

    /// <summary>A pointer moved; the mouse also moves while no button is down.</summary>
    Move,

    /// <summary>A finger or the mouse button was lifted.</summary>
    Up,

    /// <summary>A pointer left or was taken away. The press or drag that it began ends without effect.</summary>
    Cancel,

    /// <summary>The wheel turned above a place.</summary>
    Wheel,

    /// <summary>A key went down, or repeats.</summary>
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

    /// <summary>Notches of the wheel: y is positive away from the player, x to the right.</summary>
    public Vector2 Wheel { get; init; }

    public Key Key { get; init; }

    public KeyModifiers Modifiers { get; init; }

    /// <summary>The text that was typed, or is being composed.</summary>
    public string Text { get; init; } = "";

    /// <summary>Where the cursor stands in a composition.</summary>
    public int Cursor { get; init; }
}
