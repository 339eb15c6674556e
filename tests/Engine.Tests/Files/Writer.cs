using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Text;

namespace Engine.Tests;

/// <summary>Runs this program a second time, where it only writes one state after another until it is killed.</summary>
internal static class Writer
{
    private const string Order = "ENGINE_TESTS_WRITE_TO";
    private const int Size = 200_000;

    /// <summary>
    /// Lets the second process write for a while, kills it, and returns the last state that it had saved.
    /// </summary>
    public static int RunAndKill(string folder, TimeSpan time)
    {
        using var process = Process.Start(new ProcessStartInfo("dotnet", [typeof(Writer).Assembly.Location])
        {
            Environment = { [Order] = folder },
            RedirectStandardOutput = true,
        })!;
        var safe = int.Parse(process.StandardOutput.ReadLine()!);
        Thread.Sleep(time);
        process.Kill();
        while (process.StandardOutput.ReadLine() is { } line)
        {
            safe = int.Parse(line);
        }

        process.WaitForExit();
        return safe;
    }

    /// <summary>Returns the number of a state. Throws if the content is mixed from several states.</summary>
    public static string Check(byte[] content)
    {
        var text = Encoding.UTF8.GetString(content);
        var number = text[..text.IndexOf(' ')];
        return text == State(number) ? number : throw new InvalidDataException("States are mixed.");
    }

    [ModuleInitializer]
    internal static void Run()
    {
        if (Environment.GetEnvironmentVariable(Order) is not { } folder)
        {
            return;
        }

        using var storage = new Storage(folder);
        var state = int.Parse(storage.Read("state", Check) ?? "0");
        while (true)
        {
            state++;
            storage.Write("state", Encoding.UTF8.GetBytes(State($"{state}"))).Wait();
            Console.WriteLine(state);
        }
    }

    private static string State(string number) => (number + " ").PadRight(Size, number[^1]);
}
