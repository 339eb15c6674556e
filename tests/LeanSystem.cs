using System.Runtime.CompilerServices;
using Engine;

/// <summary>Tells once what the system lacks, where every test that draws would fail.</summary>
internal static class LeanSystem
{
    [ModuleInitializer]
    internal static void Look()
    {
        if (SystemLibraries.ExplainDrawing() is { } missing)
        {
            Console.Error.WriteLine(missing);
            Environment.Exit(1);
        }
    }
}
