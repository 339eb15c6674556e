using System.Diagnostics;
using Brambleguard;

namespace Game.Tests.Start;

public sealed class LeanStartTests : IDisposable
{
    private readonly TempFolder folder = new();

    public void Dispose() => folder.Dispose();

    // Without a check at the start, .NET would end the program in the middle of a frame.
    [Fact]
    public void Without_OpenSSL_the_player_reads_what_to_install()
    {
        // Only Linux can hide a file from a single program, and not every machine allows it.
        Assert.SkipUnless(OperatingSystem.IsLinux() && Run("true").ExitCode == 0, "Nothing can be hidden here.");
        var (code, told) = Run($"dotnet '{typeof(FolderLock).Assembly.Location}' --data '{folder.Path}/device' --frames 1");
        Assert.Equal(1, code);
        Assert.Contains("Install libssl3", told);
    }

    private static (int ExitCode, string Told) Run(string command)
    {
        const string Hide = "for file in $(ls /usr/lib/*/libssl.so.* /usr/lib*/libssl.so.*); " +
            "do mount --bind /dev/null \"$file\" || exit 9; done; ";
        var start = new ProcessStartInfo("sh", ["-c", "exec unshare -rm sh -c \"$0\"", Hide + command]) { RedirectStandardError = true };
        start.Environment["SDL_VIDEO_DRIVER"] = "dummy";
        using var process = Process.Start(start)!;
        var told = process.StandardError.ReadToEnd();
        process.WaitForExit();
        return (process.ExitCode, told);
    }
}
