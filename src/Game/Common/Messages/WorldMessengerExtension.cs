namespace PubSub;

/// <summary>Ends subscriptions together with their owners.</summary>
public static class WorldMessengerExtension
{
    /// <summary>Adds the subscription to a list, which <see cref="UnsubscribeAll"/> ends as a whole.</summary>
    public static void AddTo(this ISubscription subscription, List<ISubscription> subscriptions) =>
        subscriptions.Add(subscription);

    /// <summary>Ends the subscription when its owner is destroyed.</summary>
    public static ISubscription AddTo(this ISubscription subscription, Behaviour owner)
    {
        owner.Lifetime.Register(static state => ((ISubscription)state!).Unsubscribe(), subscription);
        return subscription;
    }

    /// <summary>Ends all subscriptions of the list and empties it.</summary>
    public static void UnsubscribeAll(this List<ISubscription> subscriptions)
    {
        foreach (var subscription in subscriptions)
        {
            subscription.Unsubscribe();
        }

        subscriptions.Clear();
    }
}
