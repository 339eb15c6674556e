namespace Engine;

/// <summary>
/// Catches and logs exceptions, so that a fault in one object doesn't stop the frame for all others or the program.
/// </summary>
public static class Guard
{
    /// <summary>Calls a method of an object. An exception is logged, and does not reach the caller.</summary>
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

    /// <summary>Calls a method on a thread of the pool, where an unhandled exception would end the program.</summary>
    public static void RunInBackground<T>(T target, Action<T> call)
        where T : notnull =>
        ThreadPool.UnsafeQueueUserWorkItem(static work => Run(work.target, work.call), (target, call), preferLocal: false);

    /// <summary>Calls a method on a new thread, which doesn't keep the program from ending.</summary>
    public static Thread StartThread<T>(string name, T target, Action<T> call)
        where T : notnull
    {
        var thread = new Thread(() => Run(target, call)) { Name = name, IsBackground = true };
        thread.Start();
        return thread;
    }
}
