namespace Platform;

/// <summary>Writes an event into the <see cref="EventLog"/> when the game is opened, and does nothing else.</summary>
internal sealed class LocalSocialNetwork(EventLog events) : ISocialNetwork
{
    public bool IsInitialized { get; private set; }

    public void Initialize(Action finished)
    {
        IsInitialized = true;
        finished();
    }

    public void ActivateApp() => events.Write("social", "activate_app");
}
