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
}
