namespace Platform;

/// <summary>Only writes into the <see cref="EventLog"/> that the game was opened.</summary>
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
