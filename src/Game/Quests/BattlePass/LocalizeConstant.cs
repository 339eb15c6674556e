namespace Localize;

/// <summary>The texts of the battle pass. {0} stands for a hero.</summary>
public static partial class LocalizeConstant
{
    public const string PREMIUM = "premium";
    public const string GET_PREMIUM = "get_premium";
    public const string LAST_LEVEL = "last_level";
    public const string SEASON_WAITING = "season_waiting";
    public const string SEASON_NEW_X = "season_new_x";
}
