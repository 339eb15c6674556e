namespace Localize;

/// <summary>The texts of the login event.</summary>
public static partial class LocalizeConstant
{
    public const string CALENDAR_DAYS = "calendar_days";
    public const string CALENDAR_HINT = "calendar_hint";
    public const string CALENDAR_FULL = "calendar_full";
    public const string WEEK_X = "week_x";
}
