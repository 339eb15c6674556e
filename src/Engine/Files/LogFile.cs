using System.Globalization;

namespace Engine;

/// <summary>Keeps the log in a folder: the latest lines in log.txt, those before in log.old.txt, never more.</summary>
public sealed class LogFile : IDisposable
{
    private readonly long largest;
    private readonly Lock gate = new();
    private readonly string path;
    private StreamWriter? writer;

    /// <param name="folder">Where the files are kept.</param>
    /// <param name="largest">The size in bytes at which the older of the two is dropped.</param>
    public LogFile(string folder, long largest = 1 << 20)
    {
        this.largest = largest;
        path = Path.Combine(folder, "log.txt");
        Log.Written += Write;
    }

    public void Dispose()
    {
        Log.Written -= Write;
        lock (gate)
        {
            Close();
        }
    }

    private void Write(LogLevel level, string text)
    {
        lock (gate)
        {
            try
            {
                if (writer is { BaseStream.Length: var length } && length > largest)
                {
                    Close();
                    File.Move(path, Path.ChangeExtension(path, ".old.txt"), overwrite: true);
                }

                if (!File.Exists(path))
                {
                    // Somebody has taken it away, perhaps with the whole folder.
                    Close();
                }

                writer ??= new StreamWriter(path, append: true) { AutoFlush = true };
                writer.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{DateTime.UtcNow:u} {level}: {text}"));
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // A full disk must not end the game, and there is nowhere left to say so.
                Close();
            }
        }
    }

    private void Close()
    {
        try
        {
            writer?.Dispose();
        }
        catch (IOException)
        {
            // What it could not write is lost, but not the file.
        }

        writer = null;
    }
}
