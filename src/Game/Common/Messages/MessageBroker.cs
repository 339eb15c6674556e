namespace PubSub;

/// <summary>The listeners of one kind of message on one scope, in the order in which they are told.</summary>
internal sealed class MessageBroker<TMessage>
{
    private Subscription<TMessage>[] listeners = new Subscription<TMessage>[4];
    private int count;
    private int deliveries;

    /// <summary>Tells everyone who listened when the message came, unless they stop meanwhile.</summary>
    public void Publish(TMessage message)
    {
        var told = listeners;
        var last = count;
        deliveries++;
        for (var i = 0; i < last; i++)
        {
            told[i].Handle(message);
        }

        if (told == listeners)
        {
            deliveries--;
        }
    }

    /// <summary>Adds a listener behind the others of its order; the same one twice is refused.</summary>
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

    /// <summary>Takes a listener out; the last one of its order moves to its place.</summary>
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

    // Deliveries under way keep the list that they began with; only then does a change cost a new one.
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
