namespace Localize;

/// <summary>The texts of mastery and ascension.</summary>
public static partial class LocalizeConstant
{
    public const string FEATURE_NAME_MASTERY = "feature_name_mastery";
    public const string ASCENSION = "ascension";
    public const string ASCENSION_CLOSED = "ascension_closed";
    public const string BOARD_POINTS = "board_points";
    public const string BOARD_POINTS_DES = "board_points_des";
    public const string LEARN_X = "learn_x";
}
