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
    public void Where_nobody_can_be_told_why_it_does_not_start_it_ends_all_the_same(string files)
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "There are other files here.");
        File.WriteAllText(Path.Combine(folder, "no folder"), "");
        using var game = Start(files, "no folder/device", "--frames", "1");
        Assert.True(game.WaitForExit(TimeSpan.FromMinutes(1)));
        Assert.Equal(1, game.ExitCode);
    }

    [Fact]
    public void What_it_was_not_given_is_empty_and_nothing_else_of_the_game()
    {
        Assert.SkipUnless(OperatingSystem.IsLinux(), "There are other files here.");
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

    private Process Start(string files, string device, params string[] words)
    {
        var start = new ProcessStartInfo("sh",
            ["-c", $"exec dotnet \"$0\" --data \"$@\" {files}", typeof(FolderLock).Assembly.Location, Path.Combine(folder, device), .. words]);
        start.Environment["SDL_VIDEO_DRIVER"] = "dummy";
        return Process.Start(start)!;
    }
}
