namespace MiniGame;

public static class MiniGameConstant
{
    /// <summary>How many rows of cells a floor has.</summary>
    public const int ROW = 6;

    /// <summary>How many cells a row has.</summary>
    public const int COLUMN = 6;

    public const int DEFAULT_LEVEL = 1;

    /// <summary>Stands for the last floor of a range that has no end.</summary>
    public const int INFINITY_LEVEL = -1;
}
