namespace Localize;

/// <summary>The texts of the list of events.</summary>
public static partial class LocalizeConstant
{
    public const string ENTER = "enter";
    public const string EVENT_RESTS = "event_rests";
    public const string EVENT_BACK_IN = "event_back_in";
}
