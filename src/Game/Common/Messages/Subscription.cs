namespace PubSub;

/// <summary>One listener of one kind of message.</summary>
internal sealed class Subscription<TMessage>(MessageBroker<TMessage> broker, Delegate handler, int order) : ISubscription
{
    private Delegate? handler = handler;

    /// <summary>Higher ones are told first.</summary>
    public int Order => order;

    /// <summary>Whether it is the same method of the same object.</summary>
    public bool IsSameAs(Subscription<TMessage> other) => Equals(handler, other.handler);

    public void Handle(TMessage message)
    {
        try
        {
            if (handler is Action<TMessage> take)
            {
                take(message);
            }
            else if (handler is Action signal)
            {
                signal();
            }
        }
        catch (Exception error)
        {
            // It may come back with every hit of a battle.
            Log.ErrorOnce($"A listener of {typeof(TMessage).Name} failed", error);
        }
    }

    public void Unsubscribe()
    {
        if (handler is not null)
        {
            handler = null;
            broker.Remove(this);
        }
    }
}
