using System.Runtime.CompilerServices;

/// <summary>Tells once what the system lacks, where most tests would fail.</summary>
internal static class LeanSystem
{
    [ModuleInitializer]
    internal static void Look()
    {
        if (Engine.SystemLibraries.ExplainPlaying() is { } missing)
        {
            Console.Error.WriteLine(missing);
            Environment.Exit(1);
        }
    }
}
