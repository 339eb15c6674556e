namespace MiniGame;

public static class MiniGameConstant
{
    /// <summary>The rows of a floor.</summary>
    public const int ROW = 6;

    /// <summary>The cells of a row.</summary>
    public const int COLUMN = 6;

    public const int DEFAULT_LEVEL = 1;

    /// <summary>Stands for the last floor of a range that has no end.</summary>
    public const int INFINITY_LEVEL = -1;
}
