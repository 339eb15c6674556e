using System.Runtime.CompilerServices;

/// <summary>
/// Ends the test program with one message if the system lacks a library without which most tests would fail.
/// </summary>
internal static class SystemLibraryCheck
{
    [ModuleInitializer]
    internal static void CheckLibraries()
    {
        if (Engine.SystemLibraries.ExplainMissing() is { } missing)
        {
            Console.Error.WriteLine(missing);
            Environment.Exit(1);
        }
    }
}
