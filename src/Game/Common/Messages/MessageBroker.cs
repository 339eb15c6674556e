namespace PubSub;

/// <summary>The subscribers to one type of message on one scope, in the order in which they are called.</summary>
internal sealed class MessageBroker<TMessage>
{
    private Subscription<TMessage>[] listeners = new Subscription<TMessage>[4];
    private int count;
    private int deliveries;

    /// <summary>
    /// Calls all handlers that were subscribed when publishing began and have not unsubscribed since.
    /// </summary>
    public void Publish(TMessage message)
    {
        var current = listeners;
        var last = count;
        deliveries++;
        for (var i = 0; i < last; i++)
        {
            current[i].Handle(message);
        }

        if (current == listeners)
        {
            deliveries--;
        }
    }

    /// <summary>Adds a subscription behind the others of its order, unless its handler is already there.</summary>
    public void Add(Subscription<TMessage> listener)
    {
        var place = 0;
        for (; place < count && listeners[place].Order >= listener.Order; place++)
        {
            if (listeners[place].Order == listener.Order && listeners[place].IsSameAs(listener))
            {
                return;
            }
        }

        MakeChangeable(count + 1);
        listeners.AsSpan(place, count - place).CopyTo(listeners.AsSpan(place + 1));
        listeners[place] = listener;
        count++;
    }

    /// <summary>Removes a subscription. The last one of the same order takes its place.</summary>
    public void Remove(Subscription<TMessage> listener)
    {
        var place = Array.IndexOf(listeners, listener, 0, count);
        if (place < 0)
        {
            return;
        }

        var last = place;
        while (last + 1 < count && listeners[last + 1].Order == listener.Order)
        {
            last++;
        }

        MakeChangeable(count);
        listeners[place] = listeners[last];
        listeners.AsSpan(last + 1, count - last - 1).CopyTo(listeners.AsSpan(last));
        listeners[--count] = null!;
    }

    // A delivery goes on with the array that it began with. So the array is copied before a change during a delivery.
    private void MakeChangeable(int size)
    {
        if (deliveries > 0 || size > listeners.Length)
        {
            var copy = new Subscription<TMessage>[Math.Max(size * 2, listeners.Length)];
            listeners.AsSpan(0, count).CopyTo(copy);
            listeners = copy;
            deliveries = 0;
        }
    }
}
