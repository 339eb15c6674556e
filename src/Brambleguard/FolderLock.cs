using System.IO.Pipes;
using Engine;

namespace Brambleguard;

/// <summary>Lets one game at a time play on a data folder. A second start rings at the first, whose window comes to the front.</summary>
internal sealed class FolderLock : IDisposable
{
    // Milliseconds for one ring.
    private const int Patience = 1000;

    private readonly FileStream file;

    // Short, since systems other than Windows make it the end of a path of which they take only a hundred letters.
    // As a whole path it is found there too by who was started with another folder for passing files.
    private readonly string bell = Path.Combine(OperatingSystem.IsWindows() ? "" : Path.GetTempPath(), Guid.NewGuid().ToString("N")[..12]);
    private readonly CancellationTokenSource closing = new();

    /// <summary>Takes the folder. The system lets go of it however the program ends.</summary>
    /// <exception cref="IOException">Another game plays there.</exception>
    public FolderLock(string folder)
    {
        // It is only read, as it may belong to somebody else who has played here.
        file = new FileStream(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
        try
        {
            // The folder itself says where to ring, by whatever way somebody comes to it.
            File.Delete(BellOf(folder));
            File.WriteAllText(BellOf(folder), bell);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"A second start will not find this game: {error.Message}");
        }
    }

    /// <summary>
    /// Asks the game that plays on a folder to show itself, and tells whether it has heard; nothing if there is none to ask.
    /// </summary>
    public static bool? Ring(string folder)
    {
        using var patience = new CancellationTokenSource(Patience);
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
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return null;
        }
    }

    /// <summary>Brings a game's window to the front whenever someone rings.</summary>
    public async Task Answer(Game game)
    {
        while (!closing.IsCancellationRequested)
        {
            await using var pipe = new NamedPipeServerStream(bell, PipeDirection.InOut, 1, PipeTransmissionMode.Byte,
                PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
            await pipe.WaitForConnectionAsync(closing.Token);
            if (game.WantsToQuit)
            {
                // Whoever rings at a game that is closing finds the folder free in a moment.
                return;
            }

            game.Device.ComeToFront();
            try
            {
                // Until whoever rang has heard it and gone.
                await pipe.WriteAsync(new byte[] { 1 }, closing.Token);
                await pipe.ReadAtLeastAsync(new byte[1], 1, throwOnEndOfStream: false, closing.Token);
            }
            catch (IOException)
            {
                // Whoever rang has gone.
            }
        }
    }

    public void Dispose()
    {
        closing.Cancel();
        file.Dispose();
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

    private static string BellOf(string folder) => Path.Combine(folder, "bell");
}
