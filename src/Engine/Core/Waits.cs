namespace Engine;

/// <summary>The pending awaited waits of one game, ended in the frame phase in the order in which they fall due.</summary>
internal sealed class Waits(Clock clock)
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

        // Not a number counts as none: it would never fall due and hold up all others.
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
        // Taken out first: what a continuation adds belongs to a later frame.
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

    // Continuations run at once, inside the frame phase, so that a wait costs no extra frame.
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
