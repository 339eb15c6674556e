namespace Engine;

/// <summary>The pending waits of <see cref="GameTask"/>. Each frame completes those that are due.</summary>
internal sealed class WaitQueue(Clock clock)
{
    private readonly PriorityQueue<Pending, (double Due, long Number)> scaledTimeWaits = new();
    private readonly PriorityQueue<Pending, (double Due, long Number)> realTimeWaits = new();
    private readonly Queue<(Pending Wait, long StartFrame)> frameWaits = new();
    private readonly List<(Pending Wait, Func<bool> Condition)> conditionWaits = [];
    private readonly List<Pending> dueWaits = [];
    private long nextWaitNumber;

    public Task Add(double seconds, bool realTime, CancellationToken token)
    {
        if (token.IsCancellationRequested)
        {
            return Task.FromCanceled(token);
        }

        // NaN counts as zero: in the queue, it would never be due and would block all waits behind it.
        if (!(seconds > 0))
        {
            return Task.CompletedTask;
        }

        var wait = new Pending(token);
        if (realTime)
        {
            realTimeWaits.Enqueue(wait, (clock.RealTime + seconds, nextWaitNumber++));
        }
        else
        {
            scaledTimeWaits.Enqueue(wait, (clock.Time + seconds, nextWaitNumber++));
        }

        return wait.Task;
    }

    public Task AddFrame(CancellationToken token)
    {
        if (token.IsCancellationRequested)
        {
            return Task.FromCanceled(token);
        }

        var wait = new Pending(token);
        frameWaits.Enqueue((wait, clock.Frame));
        return wait.Task;
    }

    public Task AddCondition(Func<bool> condition, CancellationToken token)
    {
        if (token.IsCancellationRequested)
        {
            return Task.FromCanceled(token);
        }

        if (condition())
        {
            return Task.CompletedTask;
        }

        var wait = new Pending(token);
        conditionWaits.Add((wait, condition));
        return wait.Task;
    }

    public void Run()
    {
        // All due waits are removed from their queues first, because their continuations may add waits for a later
        // frame.
        while (frameWaits.TryPeek(out var next) && next.StartFrame < clock.Frame)
        {
            dueWaits.Add(frameWaits.Dequeue().Wait);
        }

        DequeueDue(realTimeWaits, clock.RealTime);
        DequeueDue(scaledTimeWaits, clock.Time);
        DequeueConditions();
        foreach (var wait in dueWaits)
        {
            wait.End();
        }

        dueWaits.Clear();
    }

    private void DequeueDue(PriorityQueue<Pending, (double Due, long Number)> queue, double now)
    {
        while (queue.TryPeek(out _, out var key) && key.Due <= now + 1e-6)
        {
            dueWaits.Add(queue.Dequeue());
        }
    }

    private void DequeueConditions()
    {
        var count = conditionWaits.Count;
        var keptCount = 0;
        for (var i = 0; i < count; i++)
        {
            var (wait, condition) = conditionWaits[i];
            if (wait.Task.IsCompleted)
            {
                continue;
            }

            try
            {
                if (condition())
                {
                    dueWaits.Add(wait);
                    continue;
                }
            }
            catch (Exception error)
            {
                wait.TrySetException(error);
                continue;
            }

            conditionWaits[keptCount++] = conditionWaits[i];
        }

        conditionWaits.RemoveRange(keptCount, count - keptCount);
    }

    // Continuations run synchronously inside End, so that they do not start a frame later.
    private sealed class Pending : TaskCompletionSource
    {
        private readonly CancellationTokenRegistration registration;

        public Pending(CancellationToken token) => registration =
            token.UnsafeRegister(static (wait, cancelledToken) => ((Pending)wait!).TrySetCanceled(cancelledToken), this);

        public void End()
        {
            registration.Dispose();
            TrySetResult();
        }
    }
}
