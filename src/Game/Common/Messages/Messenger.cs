namespace PubSub;

/// <summary>Tells listeners that something happened, without the teller knowing them.</summary>
/// <remarks>
/// Who listens hears messages of one type on one scope. Delivery is done when publishing returns: higher orders first,
/// within one order as subscribed; the same method of the same object counts once there. Who joins during a delivery
/// hears the next message, who leaves hears nothing more, and who fails is logged and keeps nobody else from hearing.
/// </remarks>
public class Messenger
{
    private readonly Dictionary<Type, object> brokers = [];

    public void Publish<TScope, TMessage>(TScope scope, TMessage message)
        where TScope : struct
    {
        if (brokers.TryGetValue(typeof(Scopes<TScope, TMessage>), out var scopes) &&
            ((Scopes<TScope, TMessage>)scopes).TryGetValue(scope, out var broker))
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
        if (!brokers.TryGetValue(typeof(Scopes<TScope, TMessage>), out var found))
        {
            brokers.Add(typeof(Scopes<TScope, TMessage>), found = new Scopes<TScope, TMessage>());
        }

        var scopes = (Scopes<TScope, TMessage>)found;
        if (!scopes.TryGetValue(scope, out var broker))
        {
            scopes.Add(scope, broker = new MessageBroker<TMessage>());
        }

        var subscription = new Subscription<TMessage>(broker, handler, order);
        broker.Add(subscription);
        return subscription;
    }

    private sealed class Scopes<TScope, TMessage> : Dictionary<TScope, MessageBroker<TMessage>>
        where TScope : struct;
}
