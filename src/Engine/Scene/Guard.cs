namespace Engine;

/// <summary>Keeps the fault of one object from ending the frame of all others, or the program.</summary>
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

    /// <summary>Has something done soon on another thread, where an unguarded fault would end the program.</summary>
    public static void RunBeside<T>(T target, Action<T> call)
        where T : notnull =>
        ThreadPool.UnsafeQueueUserWorkItem(static work => Run(work.target, work.call), (target, call), preferLocal: false);

    /// <summary>Starts a thread for something that goes on beside the game. It never keeps the program from ending.</summary>
    public static Thread Start<T>(string name, T target, Action<T> call)
        where T : notnull
    {
        var thread = new Thread(() => Run(target, call)) { Name = name, IsBackground = true };
        thread.Start();
        return thread;
    }
}
