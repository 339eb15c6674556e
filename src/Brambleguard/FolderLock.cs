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

    private FolderLock(FileStream file, string bell)
    {
        this.file = file;
        this.bell = bell;
    }

    /// <summary>Takes the folder, or gives none while another game plays there.</summary>
    public static FolderLock? Take(string folder)
    {
        try
        {
            // The system lets go of it however the program ends.
            var file = new FileStream(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            return new FolderLock(file, BellOf(folder));
        }
        catch (IOException)
        {
            return null;
        }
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
