namespace Platform;

/// <summary>Tells the makers how the game is played.</summary>
public interface IAnalytics
{
    /// <summary>Names the user to whom events and crashes from now on belong.</summary>
    void SetUserId(string id);

    /// <summary>Sets what is known of the user; none clears it.</summary>
    void SetUserProperty(string name, string? value);

    void LogEvent(string name, params ReadOnlySpan<EventParameter> parameters);
}
