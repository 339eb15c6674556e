namespace PubSub;

/// <summary>The message bus on which features tell each other what happened. Each message is a small struct.</summary>
/// <remarks>
/// Subscribers that must be called before or after others pass a <see cref="SubscriberPriority"/> as their order. Few
/// need one.
/// </remarks>
public static class WorldMessenger
{
    public static Messenger Instance => Game.Current.Single<WorldMessageBus>();

    public static void Pub<T>(T message) => Instance.Publish(default(GlobalScope), message);

    public static void Pub<TScope, TMessage>(TMessage message)
        where TScope : struct => Instance.Publish(default(TScope), message);

    public static ISubscription Sub<T>(Action handler, int order = 0) =>
        Instance.Subscribe<GlobalScope, T>(default, handler, order);

    public static ISubscription Sub<T>(Action<T> handler, int order = 0) =>
        Instance.Subscribe(default(GlobalScope), handler, order);

    public static ISubscription Sub<TScope, TMessage>(Action handler, int order = 0)
        where TScope : struct => Instance.Subscribe<TScope, TMessage>(default, handler, order);

    public static ISubscription Sub<TScope, TMessage>(Action<TMessage> handler, int order = 0)
        where TScope : struct => Instance.Subscribe(default(TScope), handler, order);

    // A type of its own, because the single instance of Messenger itself is the bus of MessengerExtension.
    private sealed class WorldMessageBus : Messenger;
}
