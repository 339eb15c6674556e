using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Text;

namespace Engine.Tests;

/// <summary>This program started a second time: it writes state after state until it is killed.</summary>
internal static class Writer
{
    private const string Order = "ENGINE_TESTS_WRITE_TO";
    private const int Size = 200_000;

    /// <summary>Lets it write for a while, kills it, and gives the last state that it was told is safe.</summary>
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

    /// <summary>The number of a state, if all of it is of one piece.</summary>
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
