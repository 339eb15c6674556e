namespace Engine;

/// <summary>
/// Tasks that wait on the game's clocks. Only their token cancels them: they continue when the object that started them
/// is destroyed.
/// </summary>
public static class GameTask
{
    /// <summary>Waits for some seconds of scaled time, or of real time.</summary>
    public static Task Delay(double seconds, CancellationToken token = default, bool realTime = false) =>
        Game.Current.WaitQueue.Add(seconds, realTime, token);

    /// <summary>Waits for the next frame.</summary>
    public static Task NextFrame(CancellationToken token = default) => Game.Current.WaitQueue.AddFrame(token);

    /// <summary>
    /// Waits for the first frame in which a condition is true. Returns at once if it is true already.
    /// </summary>
    public static Task Until(Func<bool> condition, CancellationToken token = default) =>
        Game.Current.WaitQueue.AddCondition(condition, token);

    /// <summary>Waits for a task, but only up to some real seconds. Returns whether the task has ended.</summary>
    public static async Task<bool> EndsWithin(this Task task, double seconds)
    {
        if (task.IsCompleted)
        {
            return true;
        }

        using var timeout = new CancellationTokenSource();
        await Task.WhenAny(task, Delay(seconds, timeout.Token, realTime: true));
        timeout.Cancel();
        return task.IsCompleted;
    }

    /// <summary>Lets a task run without awaiting it. An exception is logged, a cancellation is ignored.</summary>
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
            Log.Error("A task that is not awaited failed", error);
        }
    }
}
