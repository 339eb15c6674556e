namespace Engine;

/// <summary>Awaitable waits on the game's clocks. Only their token cancels them, not the end of an object.</summary>
public static class GameTask
{
    /// <summary>Ends after so many seconds of scaled time, or of real time.</summary>
    public static Task Delay(double seconds, CancellationToken token = default, bool realTime = false) =>
        Game.Current.WaitQueue.Add(seconds, realTime, token);

    /// <summary>Ends in the next frame.</summary>
    public static Task NextFrame(CancellationToken token = default) => Game.Current.WaitQueue.AddFrame(token);

    /// <summary>Ends in the first frame in which the condition holds; at once if it holds already.</summary>
    public static Task Until(Func<bool> condition, CancellationToken token = default) =>
        Game.Current.WaitQueue.AddCondition(condition, token);

    /// <summary>Waits for a task, but no longer than so many real seconds, and tells whether it has ended.</summary>
    public static async Task<bool> Within(this Task task, double seconds)
    {
        if (task.IsCompleted)
        {
            return true;
        }

        using var ending = new CancellationTokenSource();
        await Task.WhenAny(task, Delay(seconds, ending.Token, realTime: true));
        ending.Cancel();
        return task.IsCompleted;
    }

    /// <summary>Lets a task run unawaited: a failure is logged, a cancellation is silent.</summary>
    public static async void Forget(this Task task)
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException)
        {
        }
        catch (Exception error)
        {
            Log.Error("A task that nobody awaits failed", error);
        }
    }
}
