namespace Platform;

/// <summary>A social network that is notified when the game is opened.</summary>
public interface ISocialNetwork
{
    bool IsInitialized { get; }

    /// <summary>Starts the service, and calls back when that has succeeded or failed.</summary>
    void Initialize(Action finished);

    void ActivateApp();
}
