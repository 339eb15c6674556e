namespace Treasures;

public static class TreasureConstant
{
    /// <summary>The id that means "no treasure".</summary>
    public const int NONE = -1;

    public const int LEVEL_MAX = 100;
}
