namespace PubSub;

/// <summary>The subscribers to one type of message on one scope, in the order in which they are called.</summary>
internal sealed class MessageBroker<TMessage>
{
    private Subscription<TMessage>[] subscribers = new Subscription<TMessage>[4];
    private int count;
    private int deliveries;

    /// <summary>
    /// Calls all handlers that were subscribed when publishing began and have not unsubscribed since.
    /// </summary>
    public void Publish(TMessage message)
    {
        var current = subscribers;
        var currentCount = count;
        deliveries++;
        for (var i = 0; i < currentCount; i++)
        {
            current[i].Handle(message);
        }

        if (current == subscribers)
        {
            deliveries--;
        }
    }

    /// <summary>Adds a subscription after the others of its order, unless its handler is subscribed already.</summary>
    public void Add(Subscription<TMessage> subscriber)
    {
        var index = 0;
        for (; index < count && subscribers[index].Order >= subscriber.Order; index++)
        {
            if (subscribers[index].Order == subscriber.Order && subscribers[index].IsSameAs(subscriber))
            {
                return;
            }
        }

        MakeChangeable(count + 1);
        subscribers.AsSpan(index, count - index).CopyTo(subscribers.AsSpan(index + 1));
        subscribers[index] = subscriber;
        count++;
    }

    /// <summary>Removes a subscription. The last one of the same order takes its place.</summary>
    public void Remove(Subscription<TMessage> subscriber)
    {
        var index = Array.IndexOf(subscribers, subscriber, 0, count);
        if (index < 0)
        {
            return;
        }

        var last = index;
        while (last + 1 < count && subscribers[last + 1].Order == subscriber.Order)
        {
            last++;
        }

        MakeChangeable(count);
        subscribers[index] = subscribers[last];
        subscribers.AsSpan(last + 1, count - last - 1).CopyTo(subscribers.AsSpan(last));
        subscribers[--count] = null!;
    }

    // A delivery continues with the array that it began with, so the array is copied before a change during a delivery.
    private void MakeChangeable(int size)
    {
        if (deliveries > 0 || size > subscribers.Length)
        {
            var copy = new Subscription<TMessage>[Math.Max(size * 2, subscribers.Length)];
            subscribers.AsSpan(0, count).CopyTo(copy);
            subscribers = copy;
            deliveries = 0;
        }
    }
}
