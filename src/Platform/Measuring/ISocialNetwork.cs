namespace Platform;

/// <summary>Tells a social network that the game is being played, which is all it learns.</summary>
public interface ISocialNetwork
{
    bool IsInitialized { get; }

    /// <summary>Starts the service and calls back when that has come to an end, well or not.</summary>
    void Initialize(Action finished);

    void ActivateApp();
}
