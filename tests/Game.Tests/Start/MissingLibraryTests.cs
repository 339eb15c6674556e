using System.Diagnostics;
using Brambleguard;

namespace Game.Tests.Start;

public sealed class MissingLibraryTests : IDisposable
{
    private readonly TempFolder folder = new();

    public void Dispose() => folder.Dispose();

    // If the game did not look for OpenSSL at its start, .NET would end the program in the middle of a frame.
    [Fact]
    public void Missing_OpenSSL_is_reported_with_the_package_to_install()
    {
        // Only Linux can hide a file from a single program, and not every machine allows it.
        Assert.SkipUnless(OperatingSystem.IsLinux() && Run("true").ExitCode == 0, "This machine cannot hide files from a program.");
        var (code, errors) = Run($"dotnet '{typeof(FolderLock).Assembly.Location}' --data '{folder.Path}/device' --frames 1");
        Assert.Equal(1, code);
        Assert.Contains("Install libssl3", errors);
    }

    private static (int ExitCode, string Errors) Run(string command)
    {
        const string HideOpenSsl = "for file in $(ls /usr/lib/*/libssl.so.* /usr/lib*/libssl.so.*); " +
            "do mount --bind /dev/null \"$file\" || exit 9; done; ";
        var startInfo = new ProcessStartInfo("sh", ["-c", "exec unshare -rm sh -c \"$0\"", HideOpenSsl + command])
        {
            RedirectStandardError = true,
        };
        startInfo.Environment["SDL_VIDEO_DRIVER"] = "dummy";
        using var process = Process.Start(startInfo)!;
        var errors = process.StandardError.ReadToEnd();
        process.WaitForExit();
        return (process.ExitCode, errors);
    }
}
