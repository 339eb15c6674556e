namespace Engine;

/// <summary>The pending awaited delays of one game, ended in the frame phase in the order in which they fall due.</summary>
internal sealed class Waits(Clock clock)
{
    private readonly PriorityQueue<TaskCompletionSource, (double Due, long Number)> scaled = new();
    private readonly PriorityQueue<TaskCompletionSource, (double Due, long Number)> real = new();
    private readonly List<TaskCompletionSource> due = [];
    private long number;

    public Task Add(double seconds, bool realTime, CancellationToken token)
    {
        if (token.IsCancellationRequested)
        {
            return Task.FromCanceled(token);
        }

        if (seconds <= 0)
        {
            return Task.CompletedTask;
        }

        return realTime
            ? Enqueue(real, clock.RealTime + seconds, token)
            : Enqueue(scaled, clock.Time + seconds, token);
    }

    // Real time of this very frame is due in the next one, whatever the speed.
    public Task AddFrame(CancellationToken token) =>
        token.IsCancellationRequested ? Task.FromCanceled(token) : Enqueue(real, clock.RealTime, token);

    public void Run()
    {
        End(real, clock.RealTime);
        End(scaled, clock.Time);
    }

    private Task Enqueue(PriorityQueue<TaskCompletionSource, (double, long)> queue, double due, CancellationToken token)
    {
        // Continuations run at once, inside the frame phase, so that a wait costs no extra frame.
        var source = new TaskCompletionSource();
        queue.Enqueue(source, (due, number++));
        if (token.CanBeCanceled)
        {
            var registration = token.Register(() => source.TrySetCanceled(token));
            source.Task.ContinueWith(_ => registration.Dispose(), CancellationToken.None,
                TaskContinuationOptions.ExecuteSynchronously, TaskScheduler.Default);
        }

        return source.Task;
    }

    private void End(PriorityQueue<TaskCompletionSource, (double Due, long Number)> queue, double now)
    {
        // Taken out first: what a continuation adds belongs to a later frame.
        while (queue.TryPeek(out _, out var key) && key.Due <= now)
        {
            due.Add(queue.Dequeue());
        }

        foreach (var source in due)
        {
            source.TrySetResult();
        }

        due.Clear();
    }
}
