namespace Localize;

/// <summary>The texts of the diary. {0} stands for a day.</summary>
public static partial class LocalizeConstant
{
    public const string DIARY_OPENS_X = "diary_opens_x";
    public const string DIARY_COUNTS = "diary_counts";
    public const string DIARY_ENDS = "diary_ends";
    public const string DIARY_DONE = "diary_done";
}
