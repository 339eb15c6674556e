using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;
using Engine;

namespace Brambleguard;

/// <summary>Lets one game at a time play on a data folder. A second start rings at the first, whose window comes to the front.</summary>
internal sealed class FolderLock : IDisposable
{
    private readonly FileStream file;
    private readonly string bell;
    private readonly CancellationTokenSource closing = new();

    /// <summary>Takes the folder. The system lets go of it however the program ends.</summary>
    /// <exception cref="IOException">Another game plays there.</exception>
    public FolderLock(string folder)
    {
        file = new FileStream(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        bell = BellOf(folder);
    }

    /// <summary>Asks the game that plays on a folder to show itself, and tells whether it heard.</summary>
    public static bool Ring(string folder)
    {
        try
        {
            using var pipe = new NamedPipeClientStream(".", BellOf(folder), PipeDirection.Out, PipeOptions.CurrentUserOnly);
            pipe.Connect(1000);
            return true;
        }
        catch (Exception error) when (error is IOException or TimeoutException or UnauthorizedAccessException)
        {
            return false;
        }
    }

    /// <summary>Brings a game's window to the front whenever someone rings.</summary>
    public async Task Answer(Game game)
    {
        while (!closing.IsCancellationRequested)
        {
            await using var pipe = new NamedPipeServerStream(bell, PipeDirection.In, 1, PipeTransmissionMode.Byte,
                PipeOptions.Asynchronous | PipeOptions.CurrentUserOnly);
            await pipe.WaitForConnectionAsync(closing.Token);
            game.Device.ComeToFront();
        }
    }

    public void Dispose()
    {
        closing.Cancel();
        file.Dispose();
    }

    private static string BellOf(string folder) =>
        "brambleguard-" + Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(Path.GetFullPath(folder))), 0, 8);
}
