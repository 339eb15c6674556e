/*
 * Checks that one game at a time holds a data folder, and that a second start reaches the running
 * one instead. A FolderLock keeps the file "lock" open and leaves the pipe's name in the file
 * "bell", where ShowRunningGame can find the game that listens. The tests change, empty or move
 * the folders in between, and then try to lock again or to send a request.
 */
using System.Diagnostics;
using Brambleguard;

namespace Game.Tests.Start;

public sealed class FolderLockTests : IDisposable
{
    private const string TempVariable = "TMPDIR";

    private readonly TempFolder folder = new();
    private readonly string? initialTempFolder = Environment.GetEnvironmentVariable(TempVariable);

    private string DataFolder => Path.Combine(folder, "device");

    public void Dispose()
    {
        // The variable belongs to the whole process, so a test that fails halfway must not leave
        // it changed for the next ones.
        Environment.SetEnvironmentVariable(TempVariable, initialTempFolder);
        folder.Dispose();
    }

    // The temporary folder may differ between two starts, have a very long name, or be gone.
    [Theory]
    [InlineData("temporary")]
    [InlineData("temporary files in a folder whose name is so long that no system accepts it as a part of the name of a pipe, either")]
    [InlineData("gone")]
    public void Second_start_brings_the_running_game_to_the_front_and_leaves_no_files(string tempName)
    {
        var tempFolder = Path.Combine(folder, tempName);
        if (tempName != "gone")
        {
            Directory.CreateDirectory(tempFolder);
        }

        using var host = new TestHost(folder);
        var device = new RecordingDevice();
        host.Game.Device = device;
        // Only the lock is created with this temporary folder. The second start gets another one
        // below, so it cannot find the pipe by looking in its own.
        Environment.SetEnvironmentVariable(TempVariable, tempFolder);
        using (var folderLock = new FolderLock(DataFolder))
        {
            folderLock.ListenForRequests(host.Game).Forget();
            Environment.SetEnvironmentVariable(TempVariable, initialTempFolder);
            for (var i = 1; i < 3; i++)
            {
                var startInfo = new ProcessStartInfo(
                    "dotnet", [typeof(FolderLock).Assembly.Location, "--data", DataFolder, "--frames", "1"]);
                startInfo.Environment[TempVariable] = folder;
                using var secondGame = Process.Start(startInfo)!;
                host.Wait(() => secondGame.HasExited);
                // Exit code 0 and one more call each time: 1 after the first start, 2 after the
                // second. The game must therefore go on listening after a request.
                Assert.Equal((0, i), (secondGame.ExitCode, device.ShowCount));
            }
        }

        // The file "bell" outlives the lock, or reading it would throw, but the file it names must
        // be gone.
        Assert.False(File.Exists(File.ReadAllText(Path.Combine(DataFolder, "bell"))));
    }

    [Fact]
    public void Closing_game_ignores_a_second_start_and_releases_the_folder()
    {
        using var host = new TestHost(folder);
        using (var folderLock = new FolderLock(DataFolder))
        {
            folderLock.ListenForRequests(host.Game).Forget();
            host.Game.Quit();
            // The request runs as a task of its own, so that the host can go on while it waits for
            // an answer.
            Assert.False(host.Wait(Task.Run(() => FolderLock.ShowRunningGame(DataFolder))));
        }

        // Throws if the folder is still locked.
        new FolderLock(DataFolder).Dispose();
    }

    // Some systems delete the temporary folder of a session while a game is still open.
    [Fact]
    public void Deleted_temporary_folder_causes_no_crash_at_the_end()
    {
        var tempFolder = Directory.CreateDirectory(Path.Combine(folder, "temporary")).FullName;
        // There is no host in this test, so it creates the data folder itself.
        Directory.CreateDirectory(DataFolder);
        Environment.SetEnvironmentVariable(TempVariable, tempFolder);
        var folderLock = new FolderLock(DataFolder);
        Environment.SetEnvironmentVariable(TempVariable, initialTempFolder);
        Directory.Delete(tempFolder, recursive: true);
        folderLock.Dispose();
        new FolderLock(DataFolder).Dispose();
    }

    // Some systems empty the temporary folder once a day, and a game may be open for weeks.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Second_start_finds_the_game_after_the_temporary_folder_was_emptied_or_deleted(bool isEmptied)
    {
        var tempFolder = Directory.CreateDirectory(Path.Combine(folder, "temporary")).FullName;
        using var host = new TestHost(folder);
        Environment.SetEnvironmentVariable(TempVariable, tempFolder);
        using var folderLock = new FolderLock(DataFolder);
        folderLock.ListenForRequests(host.Game).Forget();
        // The game is listening already, so its pipe loses its file while in use.
        Directory.Delete(tempFolder, recursive: true);
        if (isEmptied)
        {
            Directory.CreateDirectory(tempFolder);
        }

        // A single request may come too early, so one success in five attempts is enough.
        Assert.Contains(true, Enumerable.Range(0, 5).Select(_ => host.Wait(Task.Run(() => FolderLock.ShowRunningGame(DataFolder)))));
    }

    [Fact]
    public async Task File_with_the_pipe_name_is_never_empty_while_it_is_replaced()
    {
        if (OperatingSystem.IsWindows())
        {
            // On Windows, a file cannot be replaced while it is read.
            return;
        }

        Directory.CreateDirectory(DataFolder);
        // Creates "bell" before the reader starts, which would otherwise fail on a missing file.
        new FolderLock(DataFolder).Dispose();
        var reading = Task.Run(() =>
        {
            for (var i = 0; i < 5000; i++)
            {
                Assert.NotEmpty(File.ReadAllText(Path.Combine(DataFolder, "bell")));
            }
        });
        // Each new lock replaces the file while the other task reads it. The loop also ends if a
        // read fails, and the await below then reports that failure.
        while (!reading.IsCompleted)
        {
            new FolderLock(DataFolder).Dispose();
        }

        await reading;
    }

    [Fact]
    public void Moving_the_data_folder_does_not_allow_a_second_game()
    {
        if (OperatingSystem.IsWindows())
        {
            // On Windows, the folder cannot be moved while the game is open.
            return;
        }

        using var host = new TestHost(folder);
        using var folderLock = new FolderLock(DataFolder);
        folderLock.ListenForRequests(host.Game).Forget();
        // The lock file moves along with its folder, so the new folder at the old path starts
        // without one. The running game has to notice this and occupy the new folder too; its
        // "bell" there shows that it has.
        Directory.Move(DataFolder, Path.Combine(folder, "moved"));
        Directory.CreateDirectory(DataFolder);
        host.Wait(() => File.Exists(Path.Combine(DataFolder, "bell")));
        Assert.ThrowsAny<IOException>(() => new FolderLock(DataFolder));
        Assert.True(host.Wait(Task.Run(() => FolderLock.ShowRunningGame(DataFolder))));
    }

    // On network drives Linux locks a file only for a program that may write it. The game would play without a lock.
    [Fact]
    public void Lock_file_is_opened_for_writing_as_network_drives_need_it()
    {
        if (!OperatingSystem.IsLinux())
        {
            return;
        }

        Directory.CreateDirectory(DataFolder);
        using var folderLock = new FolderLock(DataFolder);
        // Linux lists the open files of a process here as links. Single also demands that the lock
        // file is open exactly once.
        var file = Directory.GetFiles("/proc/self/fd")
            .Single(file => new FileInfo(file).LinkTarget == Path.Combine(DataFolder, "lock"));
        var flags = File.ReadLines(file.Replace("/fd/", "/fdinfo/")).Single(static line => line.StartsWith("flags:"));
        // The flags are octal, and their last digit holds the access: 0 is reading, 1 is writing,
        // 2 is both.
        Assert.EndsWith("2", flags);
    }

    /// <summary>
    /// Counts how often the game is asked to come to the front, which shows that a request has
    /// truly arrived.
    /// </summary>
    private sealed class RecordingDevice : Engine.Device
    {
        public int ShowCount { get; private set; }

        public override void ComeToFront() => ShowCount++;
    }
}
