using System.Buffers;
using System.Globalization;
using System.IO.Compression;
using System.IO.Hashing;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Text;
using Microsoft.Win32.SafeHandles;
using SkiaSharp;

namespace Engine;

/// <summary>Baked pictures kept in one file of the device, so that the next start need not bake them again.</summary>
/// <remarks>
/// The file grows by one record for each picture; when it is full, the older half is dropped. Damaged records, and
/// those of another build of the engine, are baked anew. Safe to use from any thread.
/// </remarks>
internal sealed class SpriteDiskCache : IDisposable
{
    // With fewer free bytes on the disk, nothing is written: saves need the room more.
    private const long MinFreeBytes = 64 << 20;
    private static readonly int HeaderSize = Unsafe.SizeOf<Header>();
    private static readonly Guid Version = typeof(SpriteDiskCache).Module.ModuleVersionId;

    private readonly Lock gate = new();
    private readonly Dictionary<Guid, (long Place, Header Header)> records = [];
    private readonly string folder;
    private readonly long maxBytes;
    private FileStream? file;

    public SpriteDiskCache(string folder, long mostBytes = 256 << 20)
    {
        this.folder = folder;
        this.maxBytes = mostBytes;
        try
        {
            Directory.CreateDirectory(folder);

            // Without a buffer: on a full disk it couldn't be flushed, and the file couldn't be closed.
            file = new FileStream(
                Path.Combine(folder, "pictures"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, bufferSize: 0);
            ReadRecords();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Baked pictures are not kept: {error.Message}");
            file?.Dispose();
            file = null;
        }
    }

    /// <summary>Returns the pixels of a sprite at a scale, or null.</summary>
    public BakedPixels? Read(Sprite sprite, float scale, SKColorType colors)
    {
        var name = NameOf(sprite, scale, colors);
        (long Place, Header Header) record;
        SafeFileHandle handle;
        lock (gate)
        {
            if (file is null || !records.TryGetValue(name, out record))
            {
                return null;
            }

            handle = file.SafeFileHandle;
        }

        var (place, header) = record;
        var packed = ArrayPool<byte>.Shared.Rent(header.Length);
        var bitmap = new SKBitmap(new SKImageInfo(header.Width, header.Height, colors));
        try
        {
            RandomAccess.Read(handle, packed.AsSpan(0, header.Length), place);
            if (header.Checksum != ChecksumOf(header, packed.AsSpan(0, header.Length)))
            {
                throw new InvalidDataException();
            }

            using var unpacked = new ZLibStream(new MemoryStream(packed, 0, header.Length), CompressionMode.Decompress);
            unpacked.ReadExactly(bitmap.GetPixelSpan());
            bitmap.SetImmutable();
            return new BakedPixels(bitmap, header.From, header.Area);
        }
        catch (Exception)
        {
            // Whatever is wrong with the record, the picture can be baked anew.
            bitmap.Dispose();
            lock (gate)
            {
                records.Remove(name);
            }

            return null;
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(packed);
        }
    }

    public void Write(Sprite sprite, float scale, BakedPixels pixels)
    {
        using var packed = new MemoryStream();
        using (var packer = new ZLibStream(packed, CompressionLevel.Fastest, true))
        {
            packer.Write(pixels.Bitmap.GetPixelSpan());
        }

        var header = new Header(NameOf(sprite, scale, pixels.Bitmap.ColorType), pixels.Bitmap.Width,
            pixels.Bitmap.Height, (int)packed.Length, pixels.From, pixels.Area);
        header = header with { Checksum = ChecksumOf(header, packed.GetBuffer().AsSpan(0, header.Length)) };
        lock (gate)
        {
            if (file is null || records.ContainsKey(header.Name))
            {
                return;
            }

            try
            {
                if (new DriveInfo(folder).AvailableFreeSpace < MinFreeBytes)
                {
                    return;
                }

                if (file.Length + header.Length > maxBytes)
                {
                    DropOlderHalf();
                }

                file.Seek(0, SeekOrigin.End);
                file.Write(Bytes(ref header));
                packed.WriteTo(file);
                file.Flush();
                records[header.Name] = (file.Length - header.Length, header);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
            {
                Log.WarningOnce($"Baked pictures cannot be kept: {error.Message}");
            }
        }
    }

    /// <summary>Empties the file. Pictures in memory stay.</summary>
    public void Clear()
    {
        lock (gate)
        {
            records.Clear();
            file?.SetLength(0);
        }
    }

    public void Dispose()
    {
        lock (gate)
        {
            file?.Dispose();
            file = null;
        }
    }

    private static Span<byte> Bytes<T>(ref T value)
        where T : unmanaged => MemoryMarshal.AsBytes(new Span<T>(ref value));

    private static ulong ChecksumOf(Header header, ReadOnlySpan<byte> packed)
    {
        header = header with { Checksum = 0 };
        return XxHash3.HashToUInt64(packed, (long)XxHash3.HashToUInt64(Bytes(ref header)));
    }

    private static Guid NameOf(Sprite sprite, float scale, SKColorType colors)
    {
        var source = sprite.Source;
        var text = string.Create(CultureInfo.InvariantCulture,
            $"{Version}|{source.Key}|{source.Stamp}|{string.Join(' ', source.Elements ?? [])}|{source.Joins}|" +
            $"{source.Ramps}|{source.IsMirrored}|{sprite.Box.Width:R}|{scale:R}|{colors}");
        return new Guid(XxHash128.Hash(Encoding.UTF8.GetBytes(text)));
    }

    private static bool IsSide(int pixels) => pixels is > 0 and <= BakedPixels.LargestSide + 2;

    private void ReadRecords()
    {
        Header header = default;
        var place = file!.Seek(0, SeekOrigin.Begin);
        records.Clear();
        while (file.ReadAtLeast(Bytes(ref header), HeaderSize, false) == HeaderSize &&
               header.Length > 0 && IsSide(header.Width) && IsSide(header.Height) && header.Length <= file.Length - place - HeaderSize)
        {
            records[header.Name] = (place + HeaderSize, header);
            place += HeaderSize + header.Length;
            file.Seek(place, SeekOrigin.Begin);
        }

        // Cuts off a record that was being written when the machine stopped.
        file.SetLength(place);
    }

    // A thread that reads a record meanwhile finds a wrong checksum, and bakes that picture anew.
    private void DropOlderHalf()
    {
        var start = records.Values.Select(static record => record.Place - HeaderSize).Where(place => place >= file!.Length / 2)
            .DefaultIfEmpty(file!.Length).Min();
        var part = new byte[1 << 20];
        var moved = 0L;
        for (int count; (count = RandomAccess.Read(file.SafeFileHandle, part, start + moved)) > 0; moved += count)
        {
            RandomAccess.Write(file.SafeFileHandle, part.AsSpan(0, count), moved);
        }

        file.SetLength(moved);
        ReadRecords();
    }

    [StructLayout(LayoutKind.Sequential)]
    private readonly record struct Header(Guid Name, int Width, int Height, int Length, SKRect From, SKRect Area)
    {
        /// <summary>A checksum of the other fields and the pixels.</summary>
        public ulong Checksum { get; init; }
    }
}
