using System.Globalization;
using Engine;

namespace Brambleguard;

/// <summary>Keeps the log in the data folder: the latest lines in log.txt, those before in log.old.txt, never more.</summary>
internal sealed class LogFile : IDisposable
{
    private const long Largest = 1 << 20;
    private readonly Lock gate = new();
    private readonly string path;
    private StreamWriter? writer;

    public LogFile(string folder)
    {
        path = Path.Combine(folder, "log.txt");
        Log.Written += Write;
    }

    public void Dispose()
    {
        Log.Written -= Write;
        lock (gate)
        {
            writer?.Dispose();
            writer = null;
        }
    }

    private void Write(LogLevel level, string text)
    {
        lock (gate)
        {
            try
            {
                if (writer is { BaseStream.Length: > Largest })
                {
                    writer.Dispose();
                    writer = null;
                    File.Move(path, Path.ChangeExtension(path, ".old.txt"), overwrite: true);
                }

                writer ??= new StreamWriter(path, append: true) { AutoFlush = true };
                writer.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{DateTime.UtcNow:u} {level}: {text}"));
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // A full disk must not end the game, and there is nowhere left to say so.
                writer = null;
            }
        }
    }
}
