using System.Diagnostics;
using Brambleguard;

namespace Game.Tests.Start;

public sealed class StandardStreamsTests : IDisposable
{
    private readonly TempFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Theory]
    [InlineData("<&- >&- 2>&-")]
    [InlineData("2>&-")]
    [InlineData("2</dev/null")]
    [InlineData("2>/dev/full")]
    public void Failed_start_returns_an_exit_code_even_without_an_error_stream(string redirections)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only Linux has these redirections.");
        File.WriteAllText(Path.Combine(folder, "no folder"), "");
        using var game = Start(redirections, "no folder/device", "--frames", "1");
        Assert.True(game.WaitForExit(TimeSpan.FromMinutes(1)));
        Assert.Equal(1, game.ExitCode);
    }

    [Fact]
    public void Closed_standard_streams_are_replaced_by_dev_null()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "Only Linux has these redirections.");
        using var game = Start(">&- 2>&-", "my device", "--seconds", "60");
        try
        {
            var log = Path.Combine(folder, "my device", "log.txt");
            Assert.True(SpinWait.SpinUntil(() => game.HasExited || File.Exists(log), TimeSpan.FromMinutes(1)));
            Assert.Equal(["/dev/null", "/dev/null"],
                new[] { 1, 2 }.Select(file => File.ResolveLinkTarget($"/proc/{game.Id}/fd/{file}", false)?.FullName));
        }
        finally
        {
            game.Kill();
            game.WaitForExit();
        }
    }

    private Process Start(string redirections, string device, params string[] arguments)
    {
        var startInfo = new ProcessStartInfo("sh",
        [
            "-c", $"exec dotnet \"$0\" --data \"$@\" {redirections}",
            typeof(FolderLock).Assembly.Location, Path.Combine(folder, device), .. arguments,
        ]);
        startInfo.Environment["SDL_VIDEO_DRIVER"] = "dummy";
        return Process.Start(startInfo)!;
    }
}
