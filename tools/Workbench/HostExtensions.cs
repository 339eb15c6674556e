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
}
