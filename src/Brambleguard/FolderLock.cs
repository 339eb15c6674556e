using System.IO.Pipes;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Engine;

namespace Brambleguard;

// FILES IN THE DATA FOLDER
//
//   lock       an empty file that the running instance keeps locked. The system releases the lock however the program
//              ends; the file stays.
//   bell       text in UTF-8: the name of the running instance's pipe. Outside of Windows, a pipe is a Unix socket, and
//              this is its full path. This file stays, too, and then names a pipe that no longer exists.
//   bell.new   the next content of "bell" while it is being written
//
// PROTOCOL
//
//   1. A second instance finds the folder locked. It reads "bell" and connects to the pipe.
//   2. The running instance shows its window and sends one byte.
//   3. The second instance disconnects and ends. If it gets no byte, the running instance is closing or hangs. The second
//      one then tries to lock the folder again.

/// <summary>
/// Lets only one instance of the game at a time use a data folder. A second start contacts the first instance through a
/// named pipe, so that its window comes to the front.
/// </summary>
internal sealed partial class FolderLock : IDisposable
{
    private const int AnyProcess = -1;

    // The timeout for contacting the other instance, and also the time between two checks of the lock file and the
    // pipe.
    private const int TimeoutMilliseconds = 1000;

    private readonly string folder;
    private readonly string pipeId = Guid.NewGuid().ToString("N")[..12];
    private readonly CancellationTokenSource closingSource = new();
    private readonly Lock filesLock = new();
    private readonly Timer checkTimer;
    private FileStream lockFile;
    private string pipeName;
    private bool isPipeNamePublished;
    private volatile CancellationTokenSource pipeLostSource = new();

    /// <summary>Locks the folder. The system releases the lock however the program ends.</summary>
    /// <exception cref="IOException">Another instance uses the folder, or the lock file cannot be opened.</exception>
    /// <exception cref="UnauthorizedAccessException">The program has no permission to open the lock file.</exception>
    public FolderLock(string folder)
    {
        this.folder = folder;
        lockFile = LockFile();
        pipeName = Path.Combine(PipeFolder(), pipeId);
        PublishPipeName();
        checkTimer = new Timer(_ => CheckFiles(), null, TimeoutMilliseconds, TimeoutMilliseconds);
    }

    /// <summary>
    /// Asks the instance that uses a folder to show its window. Returns whether it has answered in time, or null if no
    /// instance can be contacted.
    /// </summary>
    public static bool? ShowRunningGame(string folder)
    {
        using var timeout = new CancellationTokenSource(TimeoutMilliseconds);
        if (OperatingSystem.IsWindows())
        {
            // Windows lets only a program that the player has just started bring a window to the front. This call
            // passes that right on.
            AllowSetForegroundWindow(AnyProcess);
        }

        try
        {
            var pipe = File.ReadAllText(PipeNamePath(folder));
            while (!TryShowRunningGame(pipe, timeout.Token).GetAwaiter().GetResult())
            {
                // The pipe was just closing after another request. This one is repeated.
            }

            return true;
        }
        catch (OperationCanceledException)
        {
            return false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or SocketException or ArgumentException)
        {
            // The instance may belong to another user of this machine, whose pipe cannot be opened.
            return null;
        }
    }

    /// <summary>Brings the game's window to the front whenever another instance calls <see cref="ShowRunningGame"/>.</summary>
    public async Task ListenForRequests(Game game)
    {
        while (!closingSource.IsCancellationRequested)
        {
            try
            {
                var pipeLostToken = pipeLostSource.Token;
                await using var pipe = new NamedPipeServerStream(pipeName, PipeDirection.InOut, 1, PipeTransmissionMode.Byte,
                    PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                await pipe.WaitForConnectionAsync(pipeLostToken);
                if (game.WantsToQuit)
                {
                    // The game is closing. The other instance gets no answer, tries again, and finds the folder free.
                    return;
                }

                game.Device.ComeToFront();

                // Waits until the other instance has read the answer and disconnected.
                await pipe.WriteAsync(new byte[] { 1 }, closingSource.Token);
                await pipe.ReadAtLeastAsync(new byte[1], 1, throwOnEndOfStream: false, closingSource.Token);
            }
            catch (OperationCanceledException) when (!closingSource.IsCancellationRequested)
            {
                // CheckFiles has found that the socket file is missing. The loop creates it again.
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException or SocketException)
            {
                if (error is SocketException or UnauthorizedAccessException)
                {
                    Log.WarningOnce($"A second start cannot contact this game now: {error.Message}");
                }

                // The other instance has disconnected, or the pipe cannot be created.
                await Task.Delay(TimeoutMilliseconds, closingSource.Token);
            }
        }
    }

    public void Dispose()
    {
        lock (filesLock)
        {
            closingSource.Cancel();
            pipeLostSource.Cancel();
            checkTimer.Dispose();
            lockFile.Dispose();
        }

        if (!OperatingSystem.IsWindows() && File.Exists(pipeName))
        {
            // Listen cannot delete the socket file, because it no longer runs when the game has ended.
            File.Delete(pipeName);
        }
    }

    // Returns false if the pipe was closed without an answer.
    private static async Task<bool> TryShowRunningGame(string pipeName, CancellationToken timeout)
    {
        await using var pipe = new NamedPipeClientStream(
            ".", pipeName, PipeDirection.InOut, PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous);
        await pipe.ConnectAsync(timeout);
        try
        {
            return await pipe.ReadAsync(new byte[1], timeout) == 1;
        }
        catch (IOException)
        {
            return false;
        }
    }

    // The path of a Unix socket is limited to about a hundred characters. "bell" contains the full path, so that an
    // instance with another folder for temporary files finds it, too.
    private static string PipeFolder() =>
        OperatingSystem.IsWindows() ? ""
        : Path.GetTempPath() is { Length: < 80 } temp && Directory.Exists(temp) ? temp
        : "/tmp";

    private static string PipeNamePath(string folder) => Path.Combine(folder, "bell");

    private static string LockPath(string folder) => Path.Combine(folder, "lock");

    private FileStream LockFile()
    {
        try
        {
            // In network folders, Linux only locks files that were opened for writing.
            return OpenLockFile(FileAccess.ReadWrite);
        }
        catch (UnauthorizedAccessException)
        {
            // The lock file may belong to another user who has played here.
            return OpenLockFile(FileAccess.Read);
        }
    }

    private FileStream OpenLockFile(FileAccess access) => new(LockPath(folder), FileMode.OpenOrCreate, access, FileShare.None);

    // Writes the pipe's name into the data folder, so that another instance finds it by whatever path it opens the
    // folder.
    private void PublishPipeName()
    {
        var newPath = PipeNamePath(folder) + ".new";
        try
        {
            // The file is replaced atomically: another instance reads either the old name or the new one, never half of
            // it.
            File.Delete(newPath);
            File.WriteAllText(newPath, pipeName);
            File.Move(newPath, PipeNamePath(folder), overwrite: true);
            isPipeNamePublished = true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            isPipeNamePublished = false;
            Log.WarningOnce($"A second start cannot find this game: {error.Message}");
        }
    }

    private void CheckFiles()
    {
        lock (filesLock)
        {
            if (closingSource.IsCancellationRequested)
            {
                return;
            }

            // If the folder of a running game is deleted or moved, the lock file is gone with it, and the next save
            // creates the folder again.
            if (!File.Exists(LockPath(folder)) && Directory.Exists(folder))
            {
                LockAgain();
            }

            // The system may delete old temporary files, among them the socket, while a game runs for weeks.
            if (!OperatingSystem.IsWindows() && !File.Exists(pipeName))
            {
                var newName = Path.Combine(PipeFolder(), pipeId);
                isPipeNamePublished &= newName == pipeName;
                pipeName = newName;
                var previousSource = pipeLostSource;
                pipeLostSource = new CancellationTokenSource();
                previousSource.Cancel();
            }

            if (!isPipeNamePublished)
            {
                PublishPipeName();
            }
        }
    }

    private void LockAgain()
    {
        try
        {
            var newLockFile = LockFile();
            lockFile.Dispose();
            lockFile = newLockFile;
            isPipeNamePublished = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.WarningOnce($"{folder} cannot be locked again: {error.Message}");
        }
    }

    [LibraryImport("user32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AllowSetForegroundWindow(int process);
}
