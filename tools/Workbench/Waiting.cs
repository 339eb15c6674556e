namespace Workbench;

/// <summary>Waits for work that takes real time, such as that of the disk.</summary>
internal static class Waiting
{
    /// <summary>Runs the game until a condition holds, with a pause after each frame.</summary>
    public static void WaitFor(this HeadlessHost host, Func<bool> condition)
    {
        while (!condition())
        {
            Thread.Sleep(1);
            host.Frames();
        }
    }
}
