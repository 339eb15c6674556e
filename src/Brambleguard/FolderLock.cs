using System.IO.Pipes;
using Engine;

namespace Brambleguard;

/// <summary>Lets one game at a time play on a data folder. A second start rings at the first, whose window comes to the front.</summary>
internal sealed class FolderLock : IDisposable
{
    // Milliseconds that a game has to show itself, which may have much to do just now.
    private const int Patience = 5000;

    private readonly FileStream file;
    private readonly string bell = "brambleguard-" + Guid.NewGuid().ToString("N");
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

    /// <summary>Asks the game that plays on a folder to show itself, and tells whether there is one that heard.</summary>
    /// <exception cref="TimeoutException">There is one, but it does not answer.</exception>
    public static bool Ring(string folder)
    {
        try
        {
            using var pipe = new NamedPipeClientStream(
                ".", File.ReadAllText(BellOf(folder)), PipeDirection.InOut, PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous);
            pipe.Connect(1000);
            using var patience = new CancellationTokenSource(Patience);
            return pipe.ReadAsync(new byte[1], patience.Token).AsTask().GetAwaiter().GetResult() == 1;
        }
        catch (OperationCanceledException error)
        {
            throw new TimeoutException("The game does not answer.", error);
        }
        catch (Exception error) when (error is IOException or TimeoutException or UnauthorizedAccessException or ArgumentException)
        {
            return false;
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

    private static string BellOf(string folder) => Path.Combine(folder, "bell");
}
