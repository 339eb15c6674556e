namespace Localize;

/// <summary>Text keys of mastery and ascension.</summary>
public static partial class LocalizeConstant
{
    public const string FEATURE_NAME_MASTERY = "feature_name_mastery";
    public const string ASCENSION = "ascension";
    public const string MASTERY_HIGH = "mastery_high";
    public const string MASTERY_HIGH_CLOSED = "mastery_high_closed";
    public const string BOARD_POINTS = "board_points";
    public const string MASTERY_POINTS_DES = "mastery_points_des";
    public const string MASTERY_HIGH_POINTS_DES = "mastery_high_points_des";
    public const string LEARN_X = "learn_x";
}
