namespace PubSub;

/// <summary>One subscription to one type of message.</summary>
internal sealed class Subscription<TMessage>(MessageBroker<TMessage> broker, Delegate handler, int order) : ISubscription
{
    private Delegate? handler = handler;

    /// <summary>Higher orders are called first.</summary>
    public int Order => order;

    /// <summary>Whether both have the same method of the same object as handler.</summary>
    public bool IsSameAs(Subscription<TMessage> other) => Equals(handler, other.handler);

    public void Handle(TMessage message)
    {
        try
        {
            if (handler is Action<TMessage> handleMessage)
            {
                handleMessage(message);
            }
            else if (handler is Action handleSignal)
            {
                handleSignal();
            }
        }
        catch (Exception error)
        {
            // Logged only once, because the handler may fail again with every hit of a battle.
            Log.ErrorOnce($"A subscriber of {typeof(TMessage).Name} failed", error);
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
