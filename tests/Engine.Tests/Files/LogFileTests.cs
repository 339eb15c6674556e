using Xunit;

namespace Engine.Tests;

public sealed class LogFileTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("log").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void It_keeps_the_latest_lines_and_never_grows_for_ever()
    {
        for (var start = 0; start < 3; start++)
        {
            using var log = new LogFile(folder, 1000);
            for (var i = 0; i < 50; i++)
            {
                Log.Info($"Line {start} {i}");
            }
        }

        Assert.Contains("Line 2 49", File.ReadLines(Path.Combine(folder, "log.txt")).Last());
        Assert.InRange(Directory.GetFiles(folder).Sum(file => new FileInfo(file).Length), 1000, 2200);
    }

    [Fact]
    public void It_goes_on_in_a_folder_that_was_made_anew()
    {
        if (OperatingSystem.IsWindows())
        {
            // Windows does not let anybody delete the folder while the log is open.
            return;
        }

        var own = Directory.CreateDirectory(Path.Combine(folder, "own")).FullName;
        using var log = new LogFile(own);
        Log.Info("before");
        Directory.Delete(own, recursive: true);
        Log.Info("between");
        Directory.CreateDirectory(own);
        Log.Info("after");
        Assert.Contains("after", File.ReadAllText(Path.Combine(own, "log.txt")));
    }
}
