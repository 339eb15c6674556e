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

        CopyArrayIfNeeded(count + 1);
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

        var lastWithSameOrder = index;
        while (lastWithSameOrder + 1 < count && subscribers[lastWithSameOrder + 1].Order == subscriber.Order)
        {
            lastWithSameOrder++;
        }

        CopyArrayIfNeeded(count);
        subscribers[index] = subscribers[lastWithSameOrder];
        subscribers.AsSpan(lastWithSameOrder + 1, count - lastWithSameOrder - 1).CopyTo(subscribers.AsSpan(lastWithSameOrder));
        subscribers[--count] = null!;
    }

    // Publish continues with the array that it began with. So if a handler adds or removes a subscription, the change is
    // made in a copy.
    private void CopyArrayIfNeeded(int requiredCapacity)
    {
        if (runningDeliveries > 0 || requiredCapacity > subscribers.Length)
        {
            var copy = new Subscription<TMessage>[Math.Max(requiredCapacity * 2, subscribers.Length)];
            subscribers.AsSpan(0, count).CopyTo(copy);
            subscribers = copy;
            runningDeliveries = 0;
        }
    }
}
