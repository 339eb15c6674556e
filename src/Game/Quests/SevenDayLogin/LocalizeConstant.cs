namespace Localize;

/// <summary>The texts of the seven daily gifts.</summary>
public static partial class LocalizeConstant
{
    public const string HERO_MOVES_IN = "hero_moves_in";
    public const string HERO_IS_HERE_X = "hero_is_here_x";
    public const string SEVEN_GIFTS_NEXT = "seven_gifts_next";
    public const string SEVEN_GIFTS_LAST = "seven_gifts_last";
    public const string SEVEN_GIFTS_DONE = "seven_gifts_done";
}
