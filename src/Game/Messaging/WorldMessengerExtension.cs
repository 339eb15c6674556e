namespace PubSub;

/// <summary>Binds subscriptions to those who listen.</summary>
public static class WorldMessengerExtension
{
    /// <summary>Keeps the subscription with others that end together.</summary>
    public static void AddTo(this ISubscription subscription, List<ISubscription> subscriptions) =>
        subscriptions.Add(subscription);

    /// <summary>Ends all of them; the list can be filled again.</summary>
    public static void UnsubscribeAll(this List<ISubscription> subscriptions)
    {
        foreach (var subscription in subscriptions)
        {
            subscription.Unsubscribe();
        }

        subscriptions.Clear();
    }
}
