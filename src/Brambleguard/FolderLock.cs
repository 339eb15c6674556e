using System.IO.Pipes;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Engine;

namespace Brambleguard;

/// <summary>Lets one game at a time play on a data folder. A second start rings at the first, whose window comes to the front.</summary>
internal sealed partial class FolderLock : IDisposable
{
    private const int AnyProcess = -1;

    // Milliseconds for one ring, and between two looks at the lock.
    private const int Patience = 1000;

    private readonly string folder;
    private readonly string name = Guid.NewGuid().ToString("N")[..12];
    private readonly CancellationTokenSource closing = new();
    private readonly Lock gate = new();
    private readonly Timer watch;
    private FileStream file;
    private string bell;
    private bool isBellKnown;
    private volatile CancellationTokenSource hanging = new();

    /// <summary>Takes the folder. The system lets go of it however the program ends.</summary>
    /// <exception cref="IOException">Another game plays there.</exception>
    public FolderLock(string folder)
    {
        this.folder = folder;
        file = Take();
        bell = Path.Combine(BellFolder(), name);
        TellBell();
        watch = new Timer(_ => LookAfter(), null, Patience, Patience);
    }

    /// <summary>
    /// Asks the game that plays on a folder to show itself, and tells whether it has heard; nothing if there is none to ask.
    /// </summary>
    public static bool? Ring(string folder)
    {
        using var patience = new CancellationTokenSource(Patience);
        if (OperatingSystem.IsWindows())
        {
            // Only whom the player has just started may put a window before all others, or let somebody else do so.
            AllowSetForegroundWindow(AnyProcess);
        }

        try
        {
            var bell = File.ReadAllText(BellOf(folder));
            while (!IsHeard(bell, patience.Token).GetAwaiter().GetResult())
            {
                // It was just turning away from somebody else.
            }

            return true;
        }
        catch (OperationCanceledException)
        {
            return false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or SocketException or ArgumentException)
        {
            // It may be the game of somebody else on this machine, who is not to be disturbed.
            return null;
        }
    }

    /// <summary>Brings a game's window to the front whenever someone rings.</summary>
    public async Task Answer(Game game)
    {
        while (!closing.IsCancellationRequested)
        {
            try
            {
                var whileItHangs = hanging.Token;
                await using var pipe = new NamedPipeServerStream(bell, PipeDirection.InOut, 1, PipeTransmissionMode.Byte,
                    PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
                await pipe.WaitForConnectionAsync(whileItHangs);
                if (game.WantsToQuit)
                {
                    // Whoever rings at a game that is closing finds the folder free in a moment.
                    return;
                }

                game.Device.ComeToFront();

                // Until whoever rang has heard it and gone.
                await pipe.WriteAsync(new byte[] { 1 }, closing.Token);
                await pipe.ReadAtLeastAsync(new byte[1], 1, throwOnEndOfStream: false, closing.Token);
            }
            catch (OperationCanceledException) when (!closing.IsCancellationRequested)
            {
                // The bell has gone, and is hung anew at once: whoever looks after it would find none for the second time.
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException or SocketException)
            {
                if (error is SocketException or UnauthorizedAccessException)
                {
                    Log.Once($"Nobody can ring at this game now: {error.Message}");
                }

                // Whoever rang has gone, or there is no room for a bell.
                await Task.Delay(Patience, closing.Token);
            }
        }
    }

    public void Dispose()
    {
        lock (gate)
        {
            closing.Cancel();
            hanging.Cancel();
            watch.Dispose();
            file.Dispose();
        }

        if (!OperatingSystem.IsWindows() && File.Exists(bell))
        {
            // Nobody is left to put it away once the game has ended.
            File.Delete(bell);
        }
    }

    private static async Task<bool> IsHeard(string bell, CancellationToken patience)
    {
        await using var pipe = new NamedPipeClientStream(
            ".", bell, PipeDirection.InOut, PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous);
        await pipe.ConnectAsync(patience);
        try
        {
            return await pipe.ReadAsync(new byte[1], patience) == 1;
        }
        catch (IOException)
        {
            return false;
        }
    }

    // Systems other than Windows take a path, of no more than a hundred letters. It is a whole one, so that whoever was started
    // with another folder for passing files finds it too.
    private static string BellFolder() =>
        OperatingSystem.IsWindows() ? ""
        : Path.GetTempPath() is { Length: < 80 } own && Directory.Exists(own) ? own
        : "/tmp";

    private static string BellOf(string folder) => Path.Combine(folder, "bell");

    private static string LockOf(string folder) => Path.Combine(folder, "lock");

    private FileStream Take()
    {
        try
        {
            // On a folder of another machine, such as a home in a network, Linux locks only what may be written.
            return Open(FileAccess.ReadWrite);
        }
        catch (UnauthorizedAccessException)
        {
            // It may belong to somebody else who has played here.
            return Open(FileAccess.Read);
        }
    }

    private FileStream Open(FileAccess access) => new(LockOf(folder), FileMode.OpenOrCreate, access, FileShare.None);

    // The folder itself says where to ring, by whatever way somebody comes to it.
    private void TellBell()
    {
        var next = BellOf(folder) + ".new";
        try
        {
            // In one go: whoever is about to ring finds the one before it or this one, never half of it or none.
            File.Delete(next);
            File.WriteAllText(next, bell);
            File.Move(next, BellOf(folder), overwrite: true);
            isBellKnown = true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            isBellKnown = false;
            Log.Once($"A second start will not find this game: {error.Message}");
        }
    }

    private void LookAfter()
    {
        lock (gate)
        {
            if (closing.IsCancellationRequested)
            {
                return;
            }

            // Who deletes or moves the folder of an open game takes the lock along, and what is saved next makes the folder anew.
            if (!File.Exists(LockOf(folder)) && Directory.Exists(folder))
            {
                TakeAgain();
            }

            // The folder for passing files is emptied now and then, while a game may be open for weeks.
            if (!OperatingSystem.IsWindows() && !File.Exists(bell))
            {
                var place = Path.Combine(BellFolder(), name);
                isBellKnown &= place == bell;
                bell = place;
                var gone = hanging;
                hanging = new CancellationTokenSource();
                gone.Cancel();
            }

            if (!isBellKnown)
            {
                TellBell();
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
            isBellKnown = false;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Once($"The folder cannot be locked again: {error.Message}");
        }
    }

    [LibraryImport("user32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static partial bool AllowSetForegroundWindow(int process);
}
