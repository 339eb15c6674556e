namespace Mastery;

public static class MasteryConstant
{
    /// <summary>What it costs to take back all points of a board, in gems.</summary>
    public const int RESET_COST = 50;
}
