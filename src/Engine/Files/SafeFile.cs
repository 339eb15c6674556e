using System.IO.Hashing;
using System.Text;

namespace Engine;

/// <summary>A file that is whole at any moment, and whose last state but one is kept for the day it is not.</summary>
/// <remarks>
/// A new state is written beside the file and flushed; then the present one becomes the previous one, and the new one
/// takes its place. Whoever is stopped between any two of these steps finds the newest whole state the next time. Each
/// state ends in a checksum, so that a torn or a foreign file is known for what it is. A state that belongs to a group
/// waits under a name of its own until the group is complete.
/// </remarks>
internal sealed class SafeFile(string path)
{
    private const int SealLength = 18;

    private readonly string next = path + ".new";
    private readonly string prepared = path + ".group";
    private readonly string previous = path + ".old";
    private bool isSettled;

    /// <summary>Whether there was a state that cannot be used, and there is none beside it.</summary>
    public bool IsLost => File.Exists(path + ".bad") && !File.Exists(path) && !File.Exists(previous);

    /// <summary>Reads the newest state that is whole and that the parser accepts, or none.</summary>
    public T? Read<T>(Func<byte[], T> parse)
        where T : class
    {
        Settle();
        foreach (var state in (string[])[path, previous])
        {
            try
            {
                if (Open(state) is { } content)
                {
                    return parse(content);
                }
            }
            catch (Exception error)
            {
                Log.Warning($"{state} cannot be used: {error.Message}");

                // Out of the way: the next write must not put it in the place of a good one.
                Try(() => File.Move(state, state + ".bad", overwrite: true));
            }
        }

        return null;
    }

    /// <summary>Writes a new state. If that fails, the present one stays.</summary>
    public void Write(ReadOnlySpan<byte> content)
    {
        Settle();
        WriteAside(next, content);
        isSettled = false;
        Take(next);
        isSettled = true;
    }

    /// <summary>Writes a new state that counts only once it is taken.</summary>
    public void Prepare(ReadOnlySpan<byte> content) => WriteAside(prepared, content);

    /// <summary>Puts the prepared state in force, unless that has happened already.</summary>
    public void TakePrepared()
    {
        Settle();
        if (File.Exists(prepared))
        {
            Take(prepared);
        }
    }

    public void DropPrepared() => Try(() => File.Delete(prepared));

    public void Delete()
    {
        // The present state goes last: until then nothing has been deleted.
        foreach (var state in (string[])[prepared, next, previous + ".bad", previous, path + ".bad", path])
        {
            if (File.Exists(state))
            {
                File.Delete(state);
            }
        }
    }

    private static byte[]? Open(string state)
    {
        if (!File.Exists(state))
        {
            return null;
        }

        using var file = new FileStream(state, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        var end = bytes.Length - SealLength;
        return end >= 0 && bytes.AsSpan(end).SequenceEqual(Seal(bytes.AsSpan(0, end)))
            ? bytes[..end]
            : throw new InvalidDataException("it is damaged.");
    }

    private static byte[] Seal(ReadOnlySpan<byte> content) =>
        Encoding.ASCII.GetBytes($"\n#{XxHash3.HashToUInt64(content):x16}");

    private static void Try(Action action)
    {
        try
        {
            action();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning(error.Message);
        }
    }

    private static void WriteAside(string state, ReadOnlySpan<byte> content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(state)!);
        try
        {
            using var file = new FileStream(state, FileMode.Create, FileAccess.Write, FileShare.None);
            file.Write(content);
            file.Write(Seal(content));
            file.Flush(flushToDisk: true);
        }
        catch
        {
            // What there is of it would take room that a full disk lacks.
            Try(() => File.Delete(state));
            throw;
        }
    }

    /// <summary>Ends what a write that was stopped had begun.</summary>
    private void Settle()
    {
        if (isSettled)
        {
            return;
        }

        isSettled = true;
        try
        {
            if (Open(next) is not null)
            {
                Take(next);
            }
        }
        catch (InvalidDataException)
        {
            Try(() => File.Delete(next));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning(error.Message);
        }
    }

    private void Take(string state)
    {
        if (File.Exists(path))
        {
            File.Move(path, previous, overwrite: true);
        }

        File.Move(state, path);
    }
}
