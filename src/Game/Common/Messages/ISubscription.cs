namespace PubSub;

/// <summary>What a listener keeps in order to stop listening.</summary>
public interface ISubscription
{
    /// <summary>Ends it at once, even for a message that is being delivered; a second call does nothing.</summary>
    void Unsubscribe();
}
