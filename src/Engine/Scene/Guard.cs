namespace Engine;

/// <summary>
/// Catches and logs exceptions, so that the fault of one object ends neither the frame of all others nor the program.
/// </summary>
public static class Guard
{
    public static void Run<T>(T target, Action<T> call)
        where T : notnull
    {
        try
        {
            call(target);
        }
        catch (Exception error)
        {
            Log.ErrorOnce($"{target.GetType().Name} failed", error);
        }
    }

    /// <summary>Runs a call on another thread, where an unhandled exception would end the program.</summary>
    public static void RunInBackground<T>(T target, Action<T> call)
        where T : notnull =>
        ThreadPool.UnsafeQueueUserWorkItem(static work => Run(work.target, work.call), (target, call), preferLocal: false);

    /// <summary>Starts a background thread, which doesn't keep the program from ending.</summary>
    public static Thread Start<T>(string name, T target, Action<T> call)
        where T : notnull
    {
        var thread = new Thread(() => Run(target, call)) { Name = name, IsBackground = true };
        thread.Start();
        return thread;
    }
}
