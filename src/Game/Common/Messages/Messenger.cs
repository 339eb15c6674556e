namespace PubSub;

/// <summary>A message bus: publishers and subscribers know only the type of a message and its scope.</summary>
/// <remarks>
/// Publishing returns after all handlers have run: those with a higher order first, and those with the same order in the
/// order of their subscriptions. If one of these unsubscribes, the last of them takes its place.
/// The same method of the same object is subscribed only once per order. A handler that subscribes during a delivery
/// gets the next message, one that unsubscribes gets nothing more. An exception in a handler is logged, and the others
/// still run.
/// </remarks>
public class Messenger
{
    private readonly Dictionary<Type, object> brokers = [];

    public void Publish<TScope, TMessage>(TScope scope, TMessage message)
        where TScope : struct
    {
        if (brokers.TryGetValue(typeof(BrokersByScope<TScope, TMessage>), out var brokersByScope) &&
            ((BrokersByScope<TScope, TMessage>)brokersByScope).TryGetValue(scope, out var broker))
        {
            broker.Publish(message);
        }
    }

    public ISubscription Subscribe<TScope, TMessage>(TScope scope, Action<TMessage> handler, int order = 0)
        where TScope : struct => Add<TScope, TMessage>(scope, handler, order);

    public ISubscription Subscribe<TScope, TMessage>(TScope scope, Action handler, int order = 0)
        where TScope : struct => Add<TScope, TMessage>(scope, handler, order);

    private Subscription<TMessage> Add<TScope, TMessage>(TScope scope, Delegate handler, int order)
        where TScope : struct
    {
        ArgumentNullException.ThrowIfNull(handler);
        if (!brokers.TryGetValue(typeof(BrokersByScope<TScope, TMessage>), out var found))
        {
            brokers.Add(typeof(BrokersByScope<TScope, TMessage>), found = new BrokersByScope<TScope, TMessage>());
        }

        var brokersByScope = (BrokersByScope<TScope, TMessage>)found;
        if (!brokersByScope.TryGetValue(scope, out var broker))
        {
            brokersByScope.Add(scope, broker = new MessageBroker<TMessage>());
        }

        var subscription = new Subscription<TMessage>(broker, handler, order);
        broker.Add(subscription);
        return subscription;
    }

    private sealed class BrokersByScope<TScope, TMessage> : Dictionary<TScope, MessageBroker<TMessage>>
        where TScope : struct;
}
