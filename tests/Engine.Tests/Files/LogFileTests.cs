using Xunit;

namespace Engine.Tests;

public sealed class LogFileTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("log").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void The_log_keeps_the_latest_lines_and_a_limited_size()
    {
        for (var run = 0; run < 3; run++)
        {
            using var log = new LogFile(folder, 1000);
            for (var i = 0; i < 50; i++)
            {
                Log.Info($"Line {run} {i}");
            }
        }

        Assert.Contains("Line 2 49", File.ReadLines(Path.Combine(folder, "log.txt")).Last());
        Assert.InRange(Directory.GetFiles(folder).Sum(file => new FileInfo(file).Length), 1000, 2200);
    }

    [Fact]
    public void The_log_continues_after_its_folder_was_deleted_and_created_again()
    {
        if (OperatingSystem.IsWindows())
        {
            // Windows does not delete a folder while a file in it is open.
            return;
        }

        var logFolder = Directory.CreateDirectory(Path.Combine(folder, "own")).FullName;
        using var log = new LogFile(logFolder);
        Log.Info("before");
        Directory.Delete(logFolder, recursive: true);
        Log.Info("between");
        Directory.CreateDirectory(logFolder);
        Log.Info("after");
        Assert.Contains("after", File.ReadAllText(Path.Combine(logFolder, "log.txt")));
    }
}
