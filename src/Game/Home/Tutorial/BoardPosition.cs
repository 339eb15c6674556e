namespace Tutorial;

/// <summary>The position of the board of a tutorial dialog. It must not cover what the text is about.</summary>
public enum BoardPosition
{
    middle = 0,
    top = 1,
    bottom = 2,
    left = 3,
}
