namespace Engine;

/// <summary>The pending waits of <see cref="GameTask"/>. Each frame ends those that are due, in order.</summary>
internal sealed class WaitQueue(Clock clock)
{
    private readonly PriorityQueue<Pending, (double Due, long Number)> scaled = new();
    private readonly PriorityQueue<Pending, (double Due, long Number)> real = new();
    private readonly Queue<(Pending Wait, long Since)> frames = new();
    private readonly List<(Pending Wait, Func<bool> Holds)> conditions = [];
    private readonly List<Pending> due = [];
    private long number;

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
            real.Enqueue(wait, (clock.RealTime + seconds, number++));
        }
        else
        {
            scaled.Enqueue(wait, (clock.Time + seconds, number++));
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
        // All due waits are taken out first: what their continuations add belongs to a later frame.
        while (frames.TryPeek(out var next) && next.Since < clock.Frame)
        {
            due.Add(frames.Dequeue().Wait);
        }

        Take(real, clock.RealTime);
        Take(scaled, clock.Time);
        TakeConditions();
        foreach (var wait in due)
        {
            wait.End();
        }

        due.Clear();
    }

    private void Take(PriorityQueue<Pending, (double Due, long Number)> queue, double now)
    {
        while (queue.TryPeek(out _, out var key) && key.Due <= now + 1e-6)
        {
            due.Add(queue.Dequeue());
        }
    }

    private void TakeConditions()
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

    // Continuations run synchronously inside End, so that a wait costs no extra frame.
    private sealed class Pending : TaskCompletionSource
    {
        private readonly CancellationTokenRegistration registration;

        public Pending(CancellationToken token) => registration =
            token.UnsafeRegister(static (wait, by) => ((Pending)wait!).TrySetCanceled(by), this);

        public void End()
        {
            registration.Dispose();
            TrySetResult();
        }
    }
}
