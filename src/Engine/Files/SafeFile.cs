using System.IO.Hashing;
using System.Text;

namespace Engine;

// FILE FORMAT
//
//   n bytes    content
//   1 byte     line feed
//   1 byte     @
//   16 bytes   checksum: the 64-bit XXH3 hash of the content, in lower-case hexadecimal digits. Its seed is the 64-bit
//              XXH3 hash, with seed 0, of the file's name in UTF-8, such as "player_auth.save".
//
// Files of the first versions have a # in place of the @, and a checksum with seed 0. They are still read, so this is
// the easiest way to mend a file by hand: "xxhsum -H3" prints the 16 digits for a file with only the content.
//
// A file is damaged if its checksum is wrong or its content cannot be parsed. The name is part of the checksum, so that
// a renamed file counts as damaged, too. A file that cannot be opened now, such as a locked one, does not: reading
// throws, so that no caller replaces it by an empty one.
//
// COPIES
//
//   x.save       the file
//   x.save.new   the next content while it is being written. It then replaces x.save.
//   x.save.old   a second copy of x.save, written after it. In files of the first versions, the content before the last
//                write. All copies have the checksum of the name x.save.
//   x.save.bad, x.save.old.bad   damaged copies, kept for repair by hand. The game never reads them, and deletes them
//                                together with x.save.
//
// Reading takes the first intact copy in the order .new, x.save, .old. A damaged .new is a write that was never
// finished: it is ignored, and the next write replaces it. Any other damaged copy is renamed to .bad. If only .old is
// intact, it is copied back to x.save.

/// <summary>A file that is kept in two copies, so that damage to one of them loses nothing.</summary>
internal sealed class SafeFile(string path)
{
    private const int ChecksumLength = 18;
    private const string DamagedSuffix = ".bad";

    private readonly string newPath = path + ".new";
    private readonly string secondCopyPath = path + ".old";

    /// <summary>The file's time and length, by which a replaced file is noticed; null if there is none.</summary>
    public (DateTime Written, long Length)? Stamp =>
        new FileInfo(path) is { Exists: true } file ? (file.LastWriteTimeUtc, file.Length) : null;

    /// <summary>Reads the newest intact copy. Returns null if there is none.</summary>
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
        foreach (var copyPath in (string[])[newPath, path, secondCopyPath])
        {
            if (!File.Exists(copyPath))
            {
                continue;
            }

            var bytes = ReadAll(copyPath);
            T content;
            try
            {
                content = parse(ExtractContent(bytes));
            }
            catch (Exception error)
            {
                if (copyPath != newPath)
                {
                    Log.Warning($"{copyPath} cannot be used: {error.Message}");
                    File.Move(copyPath, copyPath + DamagedSuffix, overwrite: true);
                    isLost = true;
                }

                continue;
            }

            if (isLost)
            {
                File.Copy(copyPath, path);
                isLost = false;
            }

            return content;
        }

        return null;
    }

    /// <summary>Whether the file can be read now, is intact, and has exactly this content.</summary>
    public bool HasContent(ReadOnlySpan<byte> content)
    {
        try
        {
            return content.SequenceEqual(ExtractContent(ReadAll(path)));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            return false;
        }
    }

    /// <summary>Copies the file into a folder, under the same name, as its checksum includes the name.</summary>
    public void CopyTo(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            File.Copy(path, Path.Combine(folder, Path.GetFileName(path)), overwrite: true);
            Log.WarningOnce($"Another program has replaced files of the running game. Copies of them are kept in {folder}.");
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.WarningOnce($"{path} was replaced by another program, and cannot be copied to {folder}: {error.Message}");
        }
    }

    /// <summary>
    /// Replaces the content. If that fails, or the program stops meanwhile, the next reading returns either the old or
    /// the new content.
    /// </summary>
    public void Write(ReadOnlySpan<byte> content)
    {
        using (var file = new FileStream(newPath, FileMode.Create, FileAccess.Write, FileShare.None))
        {
            file.Write(content);
            file.Write(CreateChecksum(content, '@', ChecksumSeed));
            file.Flush(flushToDisk: true);
        }

        File.Move(newPath, path, overwrite: true);
        File.Copy(path, secondCopyPath, overwrite: true);
    }

    /// <summary>Deletes the file with its copies, also the damaged ones.</summary>
    public void Delete()
    {
        foreach (var copyPath in (string[])[newPath, secondCopyPath, path])
        {
            File.Delete(copyPath);
            File.Delete(copyPath + DamagedSuffix);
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
    public byte[] ExtractContent(byte[] bytes)
    {
        var end = bytes.Length - ChecksumLength;
        return end >= 0 && (HasChecksum('@', ChecksumSeed) || HasChecksum('#', 0))
            ? bytes[..end]
            : throw new InvalidDataException("The file is damaged.");

        bool HasChecksum(char marker, long seed) => bytes.AsSpan(end).SequenceEqual(CreateChecksum(bytes.AsSpan(0, end), marker, seed));
    }

    private long ChecksumSeed => (long)XxHash3.HashToUInt64(Encoding.UTF8.GetBytes(Path.GetFileName(path)));

    private static byte[] CreateChecksum(ReadOnlySpan<byte> content, char marker, long seed) =>
        Encoding.ASCII.GetBytes($"\n{marker}{XxHash3.HashToUInt64(content, seed):x16}");
}
