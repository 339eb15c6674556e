namespace Engine;

/// <summary>The pending waits of <see cref="GameTask"/>. Each frame completes those that are due, in order.</summary>
internal sealed class WaitQueue(Clock clock)
{
    private readonly PriorityQueue<Pending, (double Due, long Number)> scaled = new();
    private readonly PriorityQueue<Pending, (double Due, long Number)> real = new();
    private readonly Queue<(Pending Wait, long Since)> frames = new();
    private readonly List<(Pending Wait, Func<bool> Holds)> conditions = [];
    private readonly List<Pending> due = [];
    private long nextNumber;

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
            real.Enqueue(wait, (clock.RealTime + seconds, nextNumber++));
        }
        else
        {
            scaled.Enqueue(wait, (clock.Time + seconds, nextNumber++));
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
        frames.Enqueue((wait, clock.Frame));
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
        conditions.Add((wait, condition));
        return wait.Task;
    }

    public void Run()
    {
        // All due waits are removed from their queues first, because their continuations may add waits for a later
        // frame.
        while (frames.TryPeek(out var next) && next.Since < clock.Frame)
        {
            due.Add(frames.Dequeue().Wait);
        }

        DequeueDue(real, clock.RealTime);
        DequeueDue(scaled, clock.Time);
        DequeueConditions();
        foreach (var wait in due)
        {
            wait.End();
        }

        due.Clear();
    }

    private void DequeueDue(PriorityQueue<Pending, (double Due, long Number)> queue, double now)
    {
        while (queue.TryPeek(out _, out var key) && key.Due <= now + 1e-6)
        {
            due.Add(queue.Dequeue());
        }
    }

    private void DequeueConditions()
    {
        var count = conditions.Count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var (wait, holds) = conditions[i];
            if (wait.Task.IsCompleted)
            {
                continue;
            }

            try
            {
                if (holds())
                {
                    due.Add(wait);
                    continue;
                }
            }
            catch (Exception error)
            {
                wait.TrySetException(error);
                continue;
            }

            conditions[kept++] = conditions[i];
        }

        conditions.RemoveRange(kept, count - kept);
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
