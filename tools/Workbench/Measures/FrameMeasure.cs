using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;

namespace Workbench;

/// <summary>
/// Measures the start and the frames of the game in its window, with a scene that is larger than any battle.
/// </summary>
/// <remarks>Each run is a new process. The first one does not count, because it fills the cache of pictures.</remarks>
internal static class FrameMeasure
{
    private const int RunCount = 3;

    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("workbench").FullName;
        try
        {
            MeasureRun(folder);
            var runs = Enumerable.Range(0, RunCount).Select(_ => MeasureRun(folder)).ToArray();
            Console.WriteLine(
                $"  a frame takes {Format(runs, static run => run.FrameMs)} ms of the main thread, and " +
                $"{Format(runs, static run => run.FrameWallMs)} ms with all waiting\n" +
                $"  the first frame appears after {Format(runs, static run => run.StartMs)} ms\n" +
                $"  a hidden window takes {Format(runs, static run => run.HiddenMsPerSecond)} ms " +
                $"of all threads per second");
            Console.WriteLine(new FrameResults(
                runs.Min(static run => run.FrameMs), runs.Min(static run => run.FrameWallMs),
                runs.Max(static run => run.AllocatedBytesPerFrame), runs.Min(static run => run.StartMs),
                runs.Max(static run => run.MemoryMb), runs.Min(static run => run.HiddenMsPerSecond)).ToJson());
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }

    /// <summary>Starts the measure command in a new process with a window, and returns its output.</summary>
    public static string RunInWindow(params string[] arguments)
    {
        string[] command = ["dotnet", typeof(FrameMeasure).Assembly.Location, "measure", .. arguments];
        if (OperatingSystem.IsLinux() && Environment.GetEnvironmentVariable("DISPLAY") is null or "" &&
            Environment.GetEnvironmentVariable("WAYLAND_DISPLAY") is null or "")
        {
            command = ["xvfb-run", "-a", "-s", "-screen 0 1920x1920x24", .. command];
        }

        try
        {
            using var run = Process.Start(new ProcessStartInfo(command[0], command[1..]) { RedirectStandardOutput = true })!;
            var output = run.StandardOutput.ReadToEnd().TrimEnd();
            run.WaitForExit();
            return run.ExitCode == 0 ? output : throw new UsageException("The window could not be measured.");
        }
        catch (Win32Exception)
        {
            throw new UsageException("There is no screen. Install xvfb for a virtual one.");
        }
    }

    private static FrameResults MeasureRun(string folder) => FrameResults.FromJson(RunInWindow("--window", folder).Split('\n')[^1]);

    private static string Format(FrameResults[] runs, Func<FrameResults, double> getValue) => string.Create(
        CultureInfo.InvariantCulture, $"{runs.Select(getValue).Order().ElementAt(RunCount / 2)} (at best {runs.Min(getValue)})");
}
