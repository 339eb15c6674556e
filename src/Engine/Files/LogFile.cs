using System.Globalization;

namespace Engine;

/// <summary>Writes the log into the file log.txt. When that is full, it is renamed and replaces log.old.txt.</summary>
/// <remarks>
/// The files are UTF-8 without a byte order mark. An entry is a line such as "2026-03-01 18:30:05Z Warning: The disk is
/// full.", with the time in UTC. The text of an exception continues on the lines after it.
/// </remarks>
public sealed class LogFile : IDisposable
{
    private readonly long maxLength;
    private readonly Lock writerLock = new();
    private readonly string path;
    private StreamWriter? writer;

    /// <param name="folder">The folder of both files.</param>
    /// <param name="maxLength">The size in bytes at which log.txt is full.</param>
    public LogFile(string folder, long maxLength = 1 << 20)
    {
        this.maxLength = maxLength;
        path = Path.Combine(folder, "log.txt");
        Log.Written += Write;
    }

    public void Dispose()
    {
        Log.Written -= Write;
        lock (writerLock)
        {
            Close();
        }
    }

    private void Write(LogLevel level, string text)
    {
        lock (writerLock)
        {
            try
            {
                if (writer is { BaseStream.Length: var length } && length > maxLength)
                {
                    Close();
                    File.Move(path, Path.ChangeExtension(path, ".old.txt"), overwrite: true);
                }

                if (!File.Exists(path))
                {
                    // The file may have been deleted while it was open. Close it, so that a new one is created.
                    Close();
                }

                writer ??= new StreamWriter(path, append: true) { AutoFlush = true };
                writer.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{DateTime.UtcNow:u} {level}: {text}"));
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                // A full disk must not end the game. The error cannot be logged, because this is the log.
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
            // The lines that could not be written are lost. The next line opens the file again.
        }

        writer = null;
    }
}
