using System.Diagnostics;
using Brambleguard;

namespace Game.Tests.Start;

/// <summary>Starts the game on machines where it cannot run.</summary>
public sealed class FailedStartTests : IDisposable
{
    // Only Linux can hide or protect files for a single program, and not every machine allows it.
    private const string HideOpenSsl =
        "for file in $(ls /usr/lib/*/libssl.so.* /usr/lib*/libssl.so.*); do mount --bind /dev/null \"$file\" || exit 9; done; ";

    private readonly TempFolder folder = new();

    private string DataFolder => Path.Combine(folder, "device");

    private string StartGame => $"dotnet '{typeof(FolderLock).Assembly.Location}' --data '{DataFolder}' --frames 1";

    public void Dispose() => folder.Dispose();

    // If the game did not look for OpenSSL at its start, .NET would end the program in the middle of a frame.
    [Fact]
    public void Missing_OpenSSL_is_reported_with_the_package_to_install()
    {
        SkipUnlessPossible(HideOpenSsl);
        var (code, errors) = Run(HideOpenSsl + StartGame);
        Assert.Equal(1, code);
        Assert.Contains("Install libssl3", errors);
    }

    // The file "bell" of an earlier game is still there, as if another one was running.
    [Fact]
    public void Read_only_disk_is_reported_and_not_taken_for_a_running_game()
    {
        var protectFolder = $"mount --bind '{folder.Path}' '{folder.Path}' && mount -o remount,ro,bind '{folder.Path}' || exit 9; ";
        SkipUnlessPossible(protectFolder);
        Directory.CreateDirectory(DataFolder);
        new FolderLock(DataFolder).Dispose();
        var (code, errors) = Run(protectFolder + StartGame);
        Assert.Equal(1, code);
        Assert.Contains($"cannot keep its data in {DataFolder}", errors);
    }

    private static void SkipUnlessPossible(string preparation) => Assert.SkipUnless(
        OperatingSystem.IsLinux() && Run(preparation + "true").ExitCode == 0, "This machine cannot change files for a single program.");

    private static (int ExitCode, string Errors) Run(string commands)
    {
        var startInfo = new ProcessStartInfo("sh", ["-c", "exec unshare -rm sh -c \"$0\"", commands]) { RedirectStandardError = true };
        startInfo.Environment["SDL_VIDEO_DRIVER"] = "dummy";
        using var process = Process.Start(startInfo)!;
        var errors = process.StandardError.ReadToEnd();
        process.WaitForExit();
        return (process.ExitCode, errors);
    }
}
