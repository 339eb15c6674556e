namespace Platform;

/// <summary>Reports to a social network that the game is being played, and nothing else.</summary>
public interface ISocialNetwork
{
    bool IsInitialized { get; }

    /// <summary>Starts the service, and calls back when that has succeeded or failed.</summary>
    void Initialize(Action finished);

    void ActivateApp();
}
