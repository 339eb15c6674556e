namespace PubSub;

/// <summary>Binds subscriptions to those who listen.</summary>
public static class WorldMessengerExtension
{
    /// <summary>Keeps the subscription with others that end together.</summary>
    public static void AddTo(this ISubscription subscription, List<ISubscription> subscriptions) =>
        subscriptions.Add(subscription);

    /// <summary>Ends the subscription when its owner is destroyed.</summary>
    public static ISubscription AddTo(this ISubscription subscription, Behaviour owner)
    {
        owner.Lifetime.Register(static state => ((ISubscription)state!).Unsubscribe(), subscription);
        return subscription;
    }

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
