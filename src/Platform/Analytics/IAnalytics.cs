namespace Platform;

/// <summary>Reports to the developers how the game is played.</summary>
public interface IAnalytics
{
    /// <summary>Sets the user to whom later events belong.</summary>
    void SetUserId(string id);

    /// <summary>Sets a property of the user; null removes it.</summary>
    void SetUserProperty(string name, string? value);

    void LogEvent(string name, params ReadOnlySpan<EventParameter> parameters);
}
