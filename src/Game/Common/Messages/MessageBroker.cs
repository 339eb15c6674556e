namespace PubSub;

/// <summary>The subscribers to one type of message on one scope, in the order in which they are called.</summary>
internal sealed class MessageBroker<TMessage>
{
    private Subscription<TMessage>[] subscribers = new Subscription<TMessage>[4];
    private int count;
    private int runningDeliveries;

    /// <summary>
    /// Calls all handlers that were subscribed when publishing began and have not unsubscribed since.
    /// </summary>
    public void Publish(TMessage message)
    {
        var subscribersAtStart = subscribers;
        var countAtStart = count;
        runningDeliveries++;
        for (var i = 0; i < countAtStart; i++)
        {
            subscribersAtStart[i].Handle(message);
        }

        if (subscribersAtStart == subscribers)
        {
            runningDeliveries--;
        }
    }

    /// <summary>
    /// Adds a subscription behind all others with the same order, unless one of these has the same handler.
    /// </summary>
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

        EnsureWritable(count + 1);
        subscribers.AsSpan(index, count - index).CopyTo(subscribers.AsSpan(index + 1));
        subscribers[index] = subscriber;
        count++;
    }

    /// <summary>Removes a subscription. The last one with the same order takes its place.</summary>
    public void Remove(Subscription<TMessage> subscriber)
    {
        var index = Array.IndexOf(subscribers, subscriber, 0, count);
        if (index < 0)
        {
            return;
        }

        var lastOfOrder = index;
        while (lastOfOrder + 1 < count && subscribers[lastOfOrder + 1].Order == subscriber.Order)
        {
            lastOfOrder++;
        }

        EnsureWritable(count);
        subscribers[index] = subscribers[lastOfOrder];
        subscribers.AsSpan(lastOfOrder + 1, count - lastOfOrder - 1).CopyTo(subscribers.AsSpan(lastOfOrder));
        subscribers[--count] = null!;
    }

    // Publish continues with the array that it began with. So if a handler adds or removes a subscription, the change is
    // made in a copy.
    private void EnsureWritable(int size)
    {
        if (runningDeliveries > 0 || size > subscribers.Length)
        {
            var copy = new Subscription<TMessage>[Math.Max(size * 2, subscribers.Length)];
            subscribers.AsSpan(0, count).CopyTo(copy);
            subscribers = copy;
            runningDeliveries = 0;
        }
    }
}
