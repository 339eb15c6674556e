using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Text;

namespace Engine.Tests;

/// <summary>
/// Runs the test program a second time. The second process only writes a saved file again and again until it is killed.
/// </summary>
internal static class WriterProcess
{
    // The environment variable with the folder to write to, which only the second process has.
    private const string FolderVariable = "ENGINE_TESTS_WRITE_TO";
    private const int ContentLength = 200_000;

    /// <summary>
    /// Lets the second process write for a while, kills it, and returns the number of the last write that was reported
    /// as safe.
    /// </summary>
    public static int RunAndKill(string folder, TimeSpan time)
    {
        using var process = Process.Start(new ProcessStartInfo("dotnet", [typeof(WriterProcess).Assembly.Location])
        {
            Environment = { [FolderVariable] = folder },
            RedirectStandardOutput = true,
        })!;
        var lastSafeWrite = int.Parse(process.StandardOutput.ReadLine()!);
        Thread.Sleep(time);
        process.Kill();
        while (process.StandardOutput.ReadLine() is { } line)
        {
            lastSafeWrite = int.Parse(line);
        }

        process.WaitForExit();
        return lastSafeWrite;
    }

    /// <summary>
    /// Returns the number of the write that a content comes from. Throws if it is mixed from several.
    /// </summary>
    public static string ParseNumber(byte[] content)
    {
        var text = Encoding.UTF8.GetString(content);
        var number = text[..text.IndexOf(' ')];
        return text == GetText(number) ? number : throw new InvalidDataException("The content of several writes is mixed.");
    }

    [ModuleInitializer]
    internal static void Run()
    {
        if (Environment.GetEnvironmentVariable(FolderVariable) is not { } folder)
        {
            return;
        }

        using var storage = new Storage(folder);
        var number = int.Parse(storage.Read("counter", ParseNumber) ?? "0");
        while (true)
        {
            number++;
            storage.Write("counter", Encoding.UTF8.GetBytes(GetText($"{number}"))).Wait();
            Console.WriteLine(number);
        }
    }

    private static string GetText(string number) => (number + " ").PadRight(ContentLength, number[^1]);
}
