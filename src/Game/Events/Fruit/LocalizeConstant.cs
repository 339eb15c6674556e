namespace Localize;

/// <summary>The texts of the fruit events.</summary>
public static partial class LocalizeConstant
{
    public const string PICK_FRUIT = "pick_fruit";
    public const string FRUIT_ALL_PICKED = "fruit_all_picked";
    public const string THIS_SEASON = "this_season";
}
