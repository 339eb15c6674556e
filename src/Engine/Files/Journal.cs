using System.Buffers.Binary;
using System.IO.Hashing;
using System.Text;

namespace Engine;

/// <summary>
/// A write-ahead log. One record holds a change to any number of files, and costs one write to the disk.
/// </summary>
/// <remarks>
/// Reading ends at the first record that is torn or damaged. All later ones are dropped with it, so that files which
/// were written together also go back together.
/// </remarks>
internal sealed class Journal(string path) : IDisposable
{
    // Each record begins with its checksum and the length of its content.
    private const int HeadLength = sizeof(ulong) + sizeof(int);

    private FileStream? file;

    // Where the last record begins, and its checksum: by them we know whether the file is still ours.
    private long lastPlace;
    private ulong lastChecksum;

    /// <summary>The length of all intact records in bytes.</summary>
    public long Length { get; private set; }

    /// <summary>
    /// Whether the file was deleted or replaced while the game is open: what is added now would be lost.
    /// </summary>
    public bool IsGone => Length > 0 && (!File.Exists(path) || !IsLastThere());

    /// <summary>Reads the changes of all records in their order.</summary>
    /// <param name="isDamaged">Whether whole records follow a damaged one. The file is copied to .bad then.</param>
    /// <exception cref="IOException">The file cannot be read now.</exception>
    /// <exception cref="UnauthorizedAccessException">The program has no permission to read the file.</exception>
    public IEnumerable<(string Name, byte[]? Content)> Read(out bool isDamaged)
    {
        isDamaged = false;
        var changes = new List<(string, byte[]?)>();
        if (!File.Exists(path))
        {
            return changes;
        }

        var bytes = SafeFile.ReadAll(path);
        var place = 0;
        while (IsWhole(bytes, place, out var length))
        {
            Read(bytes.AsSpan(place + HeadLength, length), changes);
            NoteLast(bytes.AsSpan(place), place);
            place += HeadLength + length;
        }

        Length = place;

        // A torn record at the very end is what was being written when the machine stopped. Elsewhere it is damage.
        for (var next = place + 1; next < bytes.Length && !isDamaged; next++)
        {
            isDamaged = IsWhole(bytes, next, out _);
        }

        if (isDamaged)
        {
            Log.Warning($"{path} is damaged from {place} on.");
            File.Copy(path, path + ".bad", overwrite: true);
        }

        return changes;
    }

    /// <summary>
    /// Appends one record, which is safe on the disk when this returns. If this throws, the next record overwrites what
    /// was written.
    /// </summary>
    /// <param name="contents">The new content of each file by its name; null deletes the file.</param>
    public void Add(IReadOnlyDictionary<string, byte[]?> contents)
    {
        var record = Write(contents, Length);
        file ??= new FileStream(path, FileMode.OpenOrCreate, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete, bufferSize: 0);
        try
        {
            // Cuts off what is left of a torn record, which would take room on a full disk.
            file.SetLength(Length);
            file.Seek(Length, SeekOrigin.Begin);
            file.Write(record);
            file.Flush(flushToDisk: true);
        }
        catch
        {
            Dispose();
            throw;
        }

        NoteLast(record, Length);
        Length += record.Length;
    }

    /// <summary>Replaces the journal by one with a single record. If that fails, the old journal stays.</summary>
    public void Rewrite(IReadOnlyDictionary<string, byte[]?> contents)
    {
        Dispose();
        if (contents.Count == 0)
        {
            // The empty file stays, so that a backup which is copied over the folder of a killed game replaces its
            // journal, too.
            File.WriteAllBytes(path, []);
            Length = 0;
            return;
        }

        var record = Write(contents, 0);
        var next = path + ".new";
        using (var made = new FileStream(next, FileMode.Create, FileAccess.Write, FileShare.None))
        {
            made.Write(record);
            made.Flush(flushToDisk: true);
        }

        File.Move(next, path, overwrite: true);
        NoteLast(record, 0);
        Length = record.Length;
    }

    public void Dispose()
    {
        file?.Dispose();
        file = null;
    }

    private void NoteLast(ReadOnlySpan<byte> record, long place) =>
        (lastPlace, lastChecksum) = (place, BinaryPrimitives.ReadUInt64LittleEndian(record));

    private bool IsLastThere()
    {
        Span<byte> checksum = stackalloc byte[sizeof(ulong)];
        using var there = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete, bufferSize: 0);
        there.Seek(lastPlace, SeekOrigin.Begin);
        return there.Length >= Length && there.ReadAtLeast(checksum, checksum.Length, throwOnEndOfStream: false) == checksum.Length &&
            BinaryPrimitives.ReadUInt64LittleEndian(checksum) == lastChecksum;
    }

    private static bool IsWhole(byte[] bytes, int place, out int length)
    {
        length = 0;
        if (bytes.Length - place < HeadLength)
        {
            return false;
        }

        length = BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(place + sizeof(ulong)));
        return length > 0 && length <= bytes.Length - place - HeadLength &&
            BinaryPrimitives.ReadUInt64LittleEndian(bytes.AsSpan(place)) == Checksum(bytes.AsSpan(place + HeadLength, length), place);
    }

    // The offset is the seed, so that an old record that was left behind at another offset is not valid.
    private static ulong Checksum(ReadOnlySpan<byte> content, long place) => XxHash3.HashToUInt64(content, place + 1);

    private static void Read(ReadOnlySpan<byte> record, List<(string Name, byte[]? Content)> changes)
    {
        while (record.Length > 0)
        {
            var name = Take(ref record)!;
            changes.Add((Encoding.UTF8.GetString(name), Take(ref record)));
        }

        static byte[]? Take(ref ReadOnlySpan<byte> rest)
        {
            var length = BinaryPrimitives.ReadInt32LittleEndian(rest);
            var taken = length < 0 ? null : rest.Slice(sizeof(int), length).ToArray();
            rest = rest[(sizeof(int) + Math.Max(length, 0))..];
            return taken;
        }
    }

    private static byte[] Write(IReadOnlyDictionary<string, byte[]?> contents, long place)
    {
        using var record = new MemoryStream();
        using var writer = new BinaryWriter(record);
        writer.Write(0UL);
        writer.Write(0);
        foreach (var (name, content) in contents)
        {
            Put(Encoding.UTF8.GetBytes(name));
            Put(content);
        }

        var bytes = record.ToArray();
        BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(sizeof(ulong)), bytes.Length - HeadLength);
        BinaryPrimitives.WriteUInt64LittleEndian(bytes, Checksum(bytes.AsSpan(HeadLength), place));
        return bytes;

        void Put(byte[]? part)
        {
            writer.Write(part?.Length ?? -1);
            writer.Write(part ?? []);
        }
    }
}
