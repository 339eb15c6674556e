namespace PubSub;

/// <summary>A handle by which a subscriber ends its subscription.</summary>
public interface ISubscription
{
    /// <summary>Ends the subscription at once, even during a delivery. A second call does nothing.</summary>
    void Unsubscribe();
}
