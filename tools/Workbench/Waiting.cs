namespace Workbench;

/// <summary>Waits for what takes its own time, however fast a game without a window runs.</summary>
internal static class Waiting
{
    /// <summary>Lets frames pass until something holds, such as that the disk has answered.</summary>
    public static void WaitFor(this FastHost host, Func<bool> condition)
    {
        while (!condition())
        {
            Thread.Sleep(1);
            host.Frames();
        }
    }
}
