using System.IO.Hashing;
using System.Text;

namespace Engine;

/// <summary>A file that is kept twice, so that damage to one of the two costs nothing.</summary>
/// <remarks>
/// Each ends in a checksum of its content and its name, which tells torn, changed and renamed files. One that cannot be
/// read at the moment counts as none of these: reading throws, so that nobody begins anew over it.
/// </remarks>
internal sealed class SafeFile(string path)
{
    private const int ChecksumLength = 18;
    private const string DamagedSuffix = ".bad";

    private readonly string next = path + ".new";
    private readonly string second = path + ".old";

    /// <summary>The file's time and length, by which a replaced file is noticed; null if there is none.</summary>
    public (DateTime Written, long Length)? Stamp =>
        new FileInfo(path) is { Exists: true } there ? (there.LastWriteTimeUtc, there.Length) : null;

    /// <summary>Reads the newest intact copy, or null if there is none. Damaged ones are renamed to .bad.</summary>
    /// <param name="parse">Parses the content, and throws if it cannot be parsed.</param>
    /// <param name="isLost">
    /// Whether there were copies, but all of them are damaged. A first write that was never finished does not count.
    /// </param>
    /// <exception cref="IOException">The file cannot be read now.</exception>
    /// <exception cref="UnauthorizedAccessException">The program has no permission to read the file.</exception>
    public T? Read<T>(Func<byte[], T> parse, out bool isLost)
        where T : class
    {
        isLost = false;
        foreach (var state in (string[])[next, path, second])
        {
            if (!File.Exists(state))
            {
                continue;
            }

            var bytes = ReadAll(state);
            T content;
            try
            {
                content = parse(Open(bytes));
            }
            catch (Exception error)
            {
                // The newest may be a write that was never finished. It can stay: the next one replaces it.
                if (state != next)
                {
                    Log.Warning($"{state} cannot be used: {error.Message}");
                    File.Move(state, state + DamagedSuffix, overwrite: true);
                    isLost = true;
                }

                continue;
            }

            if (isLost)
            {
                File.Copy(state, path);
                isLost = false;
            }

            return content;
        }

        return null;
    }

    /// <summary>Whether the file can be read now, is intact, and has exactly this content.</summary>
    public bool Holds(ReadOnlySpan<byte> content)
    {
        try
        {
            return content.SequenceEqual(Open(ReadAll(path)));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            return false;
        }
    }

    /// <summary>Copies the file into a folder, under the same name, which its checksum includes.</summary>
    public void CopyTo(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            File.Copy(path, Path.Combine(folder, Path.GetFileName(path)), overwrite: true);
            Log.WarningOnce($"Somebody has put other files into the folder of an open game. They are kept in {folder}.");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.WarningOnce($"{path} is somebody else's, and cannot be kept: {error.Message}");
        }
    }

    /// <summary>Replaces the content. If that fails, the file holds either its old or its new content.</summary>
    public void Write(ReadOnlySpan<byte> content)
    {
        using (var file = new FileStream(next, FileMode.Create, FileAccess.Write, FileShare.None))
        {
            file.Write(content);
            file.Write(Checksum(content, '@', NameSeed));
            file.Flush(flushToDisk: true);
        }

        File.Move(next, path, overwrite: true);
        File.Copy(path, second, overwrite: true);
    }

    /// <summary>Deletes the file with its copies, also the damaged ones.</summary>
    public void Delete()
    {
        foreach (var state in (string[])[next, second, path])
        {
            File.Delete(state);
            File.Delete(state + DamagedSuffix);
        }
    }

    /// <summary>Reads a whole file, even while another program has it open.</summary>
    public static byte[] ReadAll(string path)
    {
        using var file = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }

    /// <summary>Verifies the checksum at the end of a file, and returns the content before it.</summary>
    /// <exception cref="InvalidDataException">The checksum is wrong.</exception>
    public byte[] Open(byte[] bytes)
    {
        var end = bytes.Length - ChecksumLength;
        return end >= 0 && (IsSealed('@', NameSeed) || IsSealed('#', 0))
            ? bytes[..end]
            : throw new InvalidDataException("it is damaged.");

        // Files of the first versions have a # there, and a checksum without the name.
        bool IsSealed(char mark, long seed) => bytes.AsSpan(end).SequenceEqual(Checksum(bytes.AsSpan(0, end), mark, seed));
    }

    private long NameSeed => (long)XxHash3.HashToUInt64(Encoding.UTF8.GetBytes(Path.GetFileName(path)));

    private static byte[] Checksum(ReadOnlySpan<byte> content, char mark, long seed) =>
        Encoding.ASCII.GetBytes($"\n{mark}{XxHash3.HashToUInt64(content, seed):x16}");
}
