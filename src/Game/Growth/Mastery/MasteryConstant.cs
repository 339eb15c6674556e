namespace Mastery;

public static class MasteryConstant
{
    /// <summary>
    /// The price for resetting the mastery or ascension board, in gems. The player gets all its points back.
    /// </summary>
    public const int RESET_COST = 50;
}
