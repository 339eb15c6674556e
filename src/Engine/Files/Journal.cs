using System.Buffers.Binary;
using System.IO.Hashing;
using System.Text;

namespace Engine;

// FILE FORMAT
//
// The file "journal" is a sequence of records without a header. An empty file is a journal without changes. All numbers
// are little-endian. A record has these fields:
//
//   8 bytes   checksum: the 64-bit XXH3 hash of the content. Its seed is the record's offset in the file, plus 1.
//   4 bytes   length of the content in bytes
//   n bytes   content: one entry after another, one for each file that changed. It may be empty.
//
// An entry has these fields:
//
//   4 bytes   length of the file's name in bytes
//   n bytes   name of the file in UTF-8, such as "player_auth.save"
//   4 bytes   length of the file's new content in bytes, or -1 if the file is deleted
//   n bytes   new content of the file, without the checksum that SafeFile adds; missing if the length is -1
//
// VALID AND DAMAGED RECORDS
//
// A record is valid if all of it lies within the file, and its checksum is right. Reading ends at the first record that
// is not valid, and drops all later ones too: applying them would mix files of different times.
//
// - If no valid record follows, the record counts as torn: the program or the machine stopped while it was written, so
//   it was never reported as saved. The next record overwrites it.
// - If a valid record follows, the disk or another program has damaged the file. It is copied to "journal.bad".
//
// To repair a journal by hand, remove the damaged record, and compute the checksums of all later ones for their new
// offsets.
//
// OTHER FILES
//
//   journal.new   the next journal while it is being written. It then replaces the old one. The game never reads this
//                 file, so one that was left behind can be deleted.
//   journal.bad   a copy of the last damaged journal. The game never reads or deletes it.

/// <summary>
/// A write-ahead log. One record holds a change to any number of files, and costs one write to the disk.
/// </summary>
internal sealed class Journal(string path) : IDisposable
{
    private const int HeaderLength = sizeof(ulong) + sizeof(int);

    private FileStream? file;

    // The offset and the checksum of the last record. If they are not in the file, another program has replaced it.
    private long lastRecordOffset;
    private ulong lastRecordChecksum;

    /// <summary>The length of all valid records in bytes.</summary>
    public long Length { get; private set; }

    /// <summary>
    /// Whether another program has deleted or replaced the file since this one read or wrote it. A new record would be
    /// lost then, because reading would stop before it.
    /// </summary>
    public bool IsGone => Length > 0 && (!File.Exists(path) || !HasLastRecord());

    /// <summary>Reads the changes of all records in their order.</summary>
    /// <param name="isDamaged">Whether valid records follow a damaged one. The file was then copied to .bad.</param>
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
        var offset = 0;
        while (IsValid(bytes, offset, out var length))
        {
            ReadEntries(bytes.AsSpan(offset + HeaderLength, length), changes);
            RememberLastRecord(bytes.AsSpan(offset), offset);
            offset += HeaderLength + length;
        }

        Length = offset;

        // The length of a damaged record may be wrong, so that the next valid one can begin at any later offset.
        for (var laterOffset = offset + 1; laterOffset < bytes.Length && !isDamaged; laterOffset++)
        {
            isDamaged = IsValid(bytes, laterOffset, out _);
        }

        if (isDamaged)
        {
            Log.Warning($"{path} is damaged from byte {offset} on. It is copied to {path}.bad.");
            File.Copy(path, path + ".bad", overwrite: true);
        }

        return changes;
    }

    /// <summary>
    /// Appends one record, which is safe on the disk when this returns. If this throws, the next record overwrites the
    /// failed one.
    /// </summary>
    /// <param name="contents">The new content of each file by its name; null deletes the file.</param>
    public void Add(IReadOnlyDictionary<string, byte[]?> contents)
    {
        var record = CreateRecord(contents, Length);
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

        RememberLastRecord(record, Length);
        Length += record.Length;
    }

    /// <summary>
    /// Replaces the journal by one with a single record, or by an empty one if there are no contents. If that fails,
    /// the old journal stays.
    /// </summary>
    public void Rewrite(IReadOnlyDictionary<string, byte[]?> contents)
    {
        Dispose();
        if (contents.Count == 0)
        {
            // The file is emptied, not deleted. Every backup of the folder then contains a journal, which replaces the
            // one that a killed game left when the backup is copied over its folder.
            File.WriteAllBytes(path, []);
            Length = 0;
            return;
        }

        var record = CreateRecord(contents, 0);
        var newPath = path + ".new";
        using (var newFile = new FileStream(newPath, FileMode.Create, FileAccess.Write, FileShare.None))
        {
            newFile.Write(record);
            newFile.Flush(flushToDisk: true);
        }

        File.Move(newPath, path, overwrite: true);
        RememberLastRecord(record, 0);
        Length = record.Length;
    }

    public void Dispose()
    {
        file?.Dispose();
        file = null;
    }

    private void RememberLastRecord(ReadOnlySpan<byte> record, long offset) =>
        (lastRecordOffset, lastRecordChecksum) = (offset, BinaryPrimitives.ReadUInt64LittleEndian(record));

    private bool HasLastRecord()
    {
        Span<byte> checksum = stackalloc byte[sizeof(ulong)];
        using var present = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete, bufferSize: 0);
        present.Seek(lastRecordOffset, SeekOrigin.Begin);
        return present.Length >= Length && present.ReadAtLeast(checksum, checksum.Length, throwOnEndOfStream: false) == checksum.Length &&
            BinaryPrimitives.ReadUInt64LittleEndian(checksum) == lastRecordChecksum;
    }

    private static bool IsValid(byte[] bytes, int offset, out int length)
    {
        length = 0;
        if (bytes.Length - offset < HeaderLength)
        {
            return false;
        }

        length = BinaryPrimitives.ReadInt32LittleEndian(bytes.AsSpan(offset + sizeof(ulong)));
        return length >= 0 && length <= bytes.Length - offset - HeaderLength &&
            BinaryPrimitives.ReadUInt64LittleEndian(bytes.AsSpan(offset)) == Checksum(bytes.AsSpan(offset + HeaderLength, length), offset);
    }

    // The offset is the seed, so that an old record that was left behind at another offset is not valid.
    private static ulong Checksum(ReadOnlySpan<byte> content, long offset) => XxHash3.HashToUInt64(content, offset + 1);

    private static void ReadEntries(ReadOnlySpan<byte> content, List<(string Name, byte[]? Content)> changes)
    {
        while (content.Length > 0)
        {
            var name = ReadField(ref content)!;
            changes.Add((Encoding.UTF8.GetString(name), ReadField(ref content)));
        }

        static byte[]? ReadField(ref ReadOnlySpan<byte> rest)
        {
            var length = BinaryPrimitives.ReadInt32LittleEndian(rest);
            var field = length < 0 ? null : rest.Slice(sizeof(int), length).ToArray();
            rest = rest[(sizeof(int) + Math.Max(length, 0))..];
            return field;
        }
    }

    private static byte[] CreateRecord(IReadOnlyDictionary<string, byte[]?> contents, long offset)
    {
        using var record = new MemoryStream();
        using var writer = new BinaryWriter(record);

        // Room for the checksum and the length.
        writer.Write(0UL);
        writer.Write(0);
        foreach (var (name, content) in contents)
        {
            WriteField(Encoding.UTF8.GetBytes(name));
            WriteField(content);
        }

        var bytes = record.ToArray();
        BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(sizeof(ulong)), bytes.Length - HeaderLength);
        BinaryPrimitives.WriteUInt64LittleEndian(bytes, Checksum(bytes.AsSpan(HeaderLength), offset));
        return bytes;

        void WriteField(byte[]? field)
        {
            writer.Write(field?.Length ?? -1);
            writer.Write(field ?? []);
        }
    }
}
