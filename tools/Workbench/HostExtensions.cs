namespace Workbench;

/// <summary>Waits for work that takes real time, such as access to the disk.</summary>
internal static class HostExtensions
{
    /// <summary>Runs the game until a condition is true, with a short sleep before each frame.</summary>
    public static void WaitFor(this HeadlessHost host, Func<bool> condition)
    {
        while (!condition())
        {
            Thread.Sleep(1);
            host.RunFrames();
        }
    }

    /// <summary>
    /// Waits for files to be read or written. No time passes in the game meanwhile, so that the same seed always gives the
    /// same result, however busy the machine is. Throws the exception of a task that has failed.
    /// </summary>
    public static void WaitForFiles(this HeadlessHost host, Task task)
    {
        while (!task.IsCompleted)
        {
            Thread.Sleep(1);
            host.Game.RunFrame(0);
        }

        task.GetAwaiter().GetResult();
    }
}
