using System.IO.Pipes;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Engine;

namespace Brambleguard;

/// <summary>
/// Lets only one instance of the game at a time use a data folder. A second start contacts the first instance through a
/// named pipe, so that its window comes to the front.
/// </summary>
internal sealed partial class FolderLock : IDisposable
{
    private const int AnyProcess = -1;

    // In milliseconds: the timeout for contacting the other instance, and the time between two checks of the lock file.
    private const int TimeoutMilliseconds = 1000;

    private readonly string folder;
    private readonly string name = Guid.NewGuid().ToString("N")[..12];
    private readonly CancellationTokenSource closing = new();
    private readonly Lock gate = new();
    private readonly Timer watch;
    private FileStream file;
    private string pipeName;
    private bool isPipeNamePublished;
    private volatile CancellationTokenSource pipeLost = new();

    /// <summary>Locks the folder. The system releases the lock however the program ends.</summary>
    /// <exception cref="IOException">Another instance uses the folder, or the lock file cannot be opened.</exception>
    /// <exception cref="UnauthorizedAccessException">The program has no permission to open the lock file.</exception>
    public FolderLock(string folder)
    {
        this.folder = folder;
        file = Take();
        pipeName = Path.Combine(PipeFolder(), name);
        PublishPipeName();
        watch = new Timer(_ => CheckFiles(), null, TimeoutMilliseconds, TimeoutMilliseconds);
    }

    /// <summary>
    /// Asks the instance that uses a folder to show its window. Returns whether it has answered in time, or null if
    /// there is none that can be asked.
    /// </summary>
    public static bool? Ring(string folder)
    {
        using var timeout = new CancellationTokenSource(TimeoutMilliseconds);
        if (OperatingSystem.IsWindows())
        {
            // Only a program that the player has just started may show a window in front, or allow another to do so.
            AllowSetForegroundWindow(AnyProcess);
        }

        try
        {
            var pipe = File.ReadAllText(PipeNameFile(folder));
            while (!TryShow(pipe, timeout.Token).GetAwaiter().GetResult())
            {
                // The pipe was just closing after another call. We try again.
            }

            return true;
        }
        catch (OperationCanceledException)
        {
            return false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or SocketException or ArgumentException)
        {
            // The instance may belong to another user of this machine, who is not to be disturbed.
            return null;
        }
    }

    /// <summary>Brings the game's window to the front whenever another instance calls <see cref="Ring"/>.</summary>
    public async Task Listen(Game game)
    {
        while (!closing.IsCancellationRequested)
        {
            try
            {
                var whileItHangs = pipeLost.Token;
                await using var pipe = new NamedPipeServerStream(pipeName, PipeDirection.InOut, 1, PipeTransmissionMode.Byte,
                    PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                await pipe.WaitForConnectionAsync(whileItHangs);
                if (game.WantsToQuit)
                {
                    // The game is closing. The other instance gets no answer, tries again, and finds the folder free.
                    return;
                }

                game.Device.ComeToFront();

                // Waits until the other instance has read the answer and disconnected.
                await pipe.WriteAsync(new byte[] { 1 }, closing.Token);
                await pipe.ReadAtLeastAsync(new byte[1], 1, throwOnEndOfStream: false, closing.Token);
            }
            catch (OperationCanceledException) when (!closing.IsCancellationRequested)
            {
                // CheckFiles has found the pipe's file missing. It is created again at once, before the next check.
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException or SocketException)
            {
                if (error is SocketException or UnauthorizedAccessException)
                {
                    Log.WarningOnce($"Nobody can ring at this game now: {error.Message}");
                }

                // The other instance has disconnected, or the pipe cannot be created.
                await Task.Delay(TimeoutMilliseconds, closing.Token);
            }
        }
    }

    public void Dispose()
    {
        lock (gate)
        {
            closing.Cancel();
            pipeLost.Cancel();
            watch.Dispose();
            file.Dispose();
        }

        if (!OperatingSystem.IsWindows() && File.Exists(pipeName))
        {
            // Outside of Windows the pipe is a socket file. Listen cannot remove it, as it stops running when the game
            // has ended.
            File.Delete(pipeName);
        }
    }

    private static async Task<bool> TryShow(string name, CancellationToken timeout)
    {
        await using var pipe = new NamedPipeClientStream(
            ".", name, PipeDirection.InOut, PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous);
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

    // Outside of Windows the pipe is a socket file, whose path is limited to about a hundred characters. We use the
    // full path, so that an instance with another folder for temporary files finds it, too.
    private static string PipeFolder() =>
        OperatingSystem.IsWindows() ? ""
        : Path.GetTempPath() is { Length: < 80 } own && Directory.Exists(own) ? own
        : "/tmp";

    private static string PipeNameFile(string folder) => Path.Combine(folder, "bell");

    private static string LockOf(string folder) => Path.Combine(folder, "lock");

    private FileStream Take()
    {
        try
        {
            // In network folders, Linux only locks files that were opened for writing.
            return Open(FileAccess.ReadWrite);
        }
        catch (UnauthorizedAccessException)
        {
            // The lock file may belong to another user who has played here.
            return Open(FileAccess.Read);
        }
    }

    private FileStream Open(FileAccess access) => new(LockOf(folder), FileMode.OpenOrCreate, access, FileShare.None);

    // Writes the pipe's name into the data folder, where others find it by whatever path they open the folder.
    private void PublishPipeName()
    {
        var next = PipeNameFile(folder) + ".new";
        try
        {
            // Replaced atomically: another instance reads the old name or the new one, never half of it.
            File.Delete(next);
            File.WriteAllText(next, pipeName);
            File.Move(next, PipeNameFile(folder), overwrite: true);
            isPipeNamePublished = true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            isPipeNamePublished = false;
            Log.WarningOnce($"A second start will not find this game: {error.Message}");
        }
    }

    private void CheckFiles()
    {
        lock (gate)
        {
            if (closing.IsCancellationRequested)
            {
                return;
            }

            // If somebody deletes or moves the folder of a running game, the lock file is gone with it, and the next
            // save creates the folder again.
            if (!File.Exists(LockOf(folder)) && Directory.Exists(folder))
            {
                TakeAgain();
            }

            // Systems clean up the folder for temporary files now and then, while a game may run for weeks.
            if (!OperatingSystem.IsWindows() && !File.Exists(pipeName))
            {
                var place = Path.Combine(PipeFolder(), name);
                isPipeNamePublished &= place == pipeName;
                pipeName = place;
                var lost = pipeLost;
                pipeLost = new CancellationTokenSource();
                lost.Cancel();
            }

            if (!isPipeNamePublished)
            {
                PublishPipeName();
            }
        }
    }

    private void TakeAgain()
    {
        try
        {
            var taken = Take();
            file.Dispose();
            file = taken;
            isPipeNamePublished = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.WarningOnce($"The folder cannot be locked again: {error.Message}");
        }
    }

    [LibraryImport("user32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AllowSetForegroundWindow(int process);
}
