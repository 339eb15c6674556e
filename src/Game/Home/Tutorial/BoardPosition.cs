namespace Tutorial;

/// <summary>Where the board of a tutorial dialog lies, so that it hides nothing it speaks of.</summary>
public enum BoardPosition
{
    middle = 0,
    top = 1,
    bottom = 2,
    left = 3,
}
