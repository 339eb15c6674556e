namespace Treasures;

public static class TreasureConstant
{
    /// <summary>Stands for no treasure.</summary>
    public const int NONE = -1;

    public const int LEVEL_MAX = 100;
}
