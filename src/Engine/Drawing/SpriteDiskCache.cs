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

/// <summary>Keeps baked pictures in the file "pictures", so that the next start need not bake them again.</summary>
/// <remarks>
/// <para>
/// The file is a sequence of records, to which new ones are appended. Each has a header of 72 bytes, in the byte order
/// of the machine, and then the pixels with 4 bytes each, compressed with zlib:
/// </para>
/// <code>
/// offset  size
///      0    16  Name: a hash of what decides the pixels (see ComputeName), including the build of the engine
///     16     4  Width of the bitmap, in pixels
///     20     4  Height
///     24     4  Length of the compressed pixels, in bytes
///     28    16  From: the part of the bitmap to draw (left, top, right, bottom as floats)
///     44    16  Area: the part of the drawing that it shows, in the drawing's units
///     60     4  unused
///     64     8  Checksum: XXH3 of the compressed pixels, with the XXH3 of the header, where this is 0, as its seed
/// </code>
/// <para>
/// On opening, only the headers are read, up to the first one that is cut off or has an impossible size. The rest of
/// the file is removed. The checksum is verified when the pixels are read; a damaged picture is baked again. Pictures
/// of another build are never found, and disappear in time: when the file is full, its older half is removed.
/// </para>
/// <para>Safe to use from any thread.</para>
/// </remarks>
internal sealed class SpriteDiskCache : IDisposable
{
    // If the disk has fewer free bytes than this, nothing is written, so that saves have room.
    private const long MinFreeBytes = 64 << 20;
    private static readonly int HeaderSize = Unsafe.SizeOf<Header>();
    private static readonly Guid BuildId = typeof(SpriteDiskCache).Module.ModuleVersionId;

    private readonly Lock fileLock = new();

    // The records by name, with the offset of their pixels in the file.
    private readonly Dictionary<Guid, (long Offset, Header Header)> records = [];
    private readonly string folder;
    private readonly long maxBytes;
    private FileStream? file;

    public SpriteDiskCache(string folder, long maxBytes = 256 << 20)
    {
        this.folder = folder;
        this.maxBytes = maxBytes;
        try
        {
            Directory.CreateDirectory(folder);

            // The stream has no buffer. On a full disk it couldn't be flushed, and the file couldn't be closed.
            file = new FileStream(
                Path.Combine(folder, "pictures"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, bufferSize: 0);
            ReadRecords();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The cache of baked pictures cannot be opened: {error.Message}");
            file?.Dispose();
            file = null;
        }
    }

    /// <summary>Returns the pixels of a sprite at a scale, or null.</summary>
    public BakedPixels? Read(Sprite sprite, float scale, SKColorType colorType)
    {
        var name = ComputeName(sprite, scale, colorType);
        (long Offset, Header Header) record;
        SafeFileHandle handle;
        lock (fileLock)
        {
            if (file is null || !records.TryGetValue(name, out record))
            {
                return null;
            }

            handle = file.SafeFileHandle;
        }

        var (offset, header) = record;
        var compressedPixels = ArrayPool<byte>.Shared.Rent(header.Length);
        var bitmap = new SKBitmap(new SKImageInfo(header.Width, header.Height, colorType));
        try
        {
            RandomAccess.Read(handle, compressedPixels.AsSpan(0, header.Length), offset);
            if (header.Checksum != ChecksumOf(header, compressedPixels.AsSpan(0, header.Length)))
            {
                throw new InvalidDataException();
            }

            using var decompressed = new ZLibStream(new MemoryStream(compressedPixels, 0, header.Length), CompressionMode.Decompress);
            decompressed.ReadExactly(bitmap.GetPixelSpan());
            bitmap.SetImmutable();
            return new BakedPixels(bitmap, header.VisiblePart, header.Area);
        }
        catch (Exception)
        {
            // A damaged record is no loss, because the picture can be baked again.
            bitmap.Dispose();
            lock (fileLock)
            {
                records.Remove(name);
            }

            return null;
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(compressedPixels);
        }
    }

    public void Write(Sprite sprite, float scale, BakedPixels pixels)
    {
        using var compressedPixels = new MemoryStream();
        using (var compressor = new ZLibStream(compressedPixels, CompressionLevel.Fastest, true))
        {
            compressor.Write(pixels.Bitmap.GetPixelSpan());
        }

        var header = new Header(ComputeName(sprite, scale, pixels.Bitmap.ColorType), pixels.Bitmap.Width,
            pixels.Bitmap.Height, (int)compressedPixels.Length, pixels.VisiblePart, pixels.Area);
        header = header with { Checksum = ChecksumOf(header, compressedPixels.GetBuffer().AsSpan(0, header.Length)) };
        lock (fileLock)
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
                file.Write(AsBytes(ref header));
                compressedPixels.WriteTo(file);
                file.Flush();
                records[header.Name] = (file.Length - header.Length, header);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
            {
                Log.WarningOnce($"The cache of baked pictures cannot be written: {error.Message}");
            }
        }
    }

    /// <summary>Empties the file. Pictures in memory are kept.</summary>
    public void Clear()
    {
        lock (fileLock)
        {
            records.Clear();
            file?.SetLength(0);
        }
    }

    public void Dispose()
    {
        lock (fileLock)
        {
            file?.Dispose();
            file = null;
        }
    }

    private static Span<byte> AsBytes<T>(ref T value)
        where T : unmanaged => MemoryMarshal.AsBytes(new Span<T>(ref value));

    private static ulong ChecksumOf(Header header, ReadOnlySpan<byte> compressedPixels)
    {
        header = header with { Checksum = 0 };
        return XxHash3.HashToUInt64(compressedPixels, (long)XxHash3.HashToUInt64(AsBytes(ref header)));
    }

    private static Guid ComputeName(Sprite sprite, float scale, SKColorType colorType)
    {
        var source = sprite.Source;
        var text = string.Create(CultureInfo.InvariantCulture,
            $"{BuildId}|{source.Key}|{source.FileHash}|{string.Join(' ', source.Elements ?? [])}|{source.IsTile}|" +
            $"{source.Ramps}|{source.IsMirrored}|{sprite.Box.Width:R}|{scale:R}|{colorType}");
        return new Guid(XxHash128.Hash(Encoding.UTF8.GetBytes(text)));
    }

    private static bool IsValidSide(int pixels) => pixels is > 0 and <= BakedPixels.LargestSide + 2;

    private void ReadRecords()
    {
        Header header = default;
        var offset = file!.Seek(0, SeekOrigin.Begin);
        records.Clear();
        while (file.ReadAtLeast(AsBytes(ref header), HeaderSize, false) == HeaderSize &&
               header.Length > 0 && IsValidSide(header.Width) && IsValidSide(header.Height) &&
               header.Length <= file.Length - offset - HeaderSize)
        {
            records[header.Name] = (offset + HeaderSize, header);
            offset += HeaderSize + header.Length;
            file.Seek(offset, SeekOrigin.Begin);
        }

        // Removes a record that was being written when the program or the computer stopped.
        file.SetLength(offset);
    }

    // Moves the records of the newer half to the start of the file. A thread that reads one of them at the same time
    // finds a wrong checksum, and bakes that picture again.
    private void DropOlderHalf()
    {
        var newerHalfStart = records.Values.Select(static record => record.Offset - HeaderSize).Where(offset => offset >= file!.Length / 2)
            .DefaultIfEmpty(file!.Length).Min();
        var buffer = new byte[1 << 20];
        var movedBytes = 0L;
        for (int count; (count = RandomAccess.Read(file.SafeFileHandle, buffer, newerHalfStart + movedBytes)) > 0; movedBytes += count)
        {
            RandomAccess.Write(file.SafeFileHandle, buffer.AsSpan(0, count), movedBytes);
        }

        file.SetLength(movedBytes);
        ReadRecords();
    }

    [StructLayout(LayoutKind.Sequential)]
    private readonly record struct Header(Guid Name, int Width, int Height, int Length, SKRect VisiblePart, SKRect Area)
    {
        public ulong Checksum { get; init; }
    }
}
