/*
 * Packs a text as UTF-8, gzip and Base64, and unpacks it in the reverse order.
 */
using System.IO.Compression;
using System.Text;

namespace Core.Toolkit.Compression;

/// <summary>Compresses texts with gzip and encodes them in Base64.</summary>
public static class CompressService
{
    public static string Compress(string input)
    {
        var compressed = new MemoryStream();
        // The stream has to be closed before the bytes are read, since gzip writes its last block
        // and checksum on closing.
        using (var gzip = new GZipStream(compressed, CompressionMode.Compress))
        {
            gzip.Write(Encoding.UTF8.GetBytes(input));
        }

        return Convert.ToBase64String(compressed.ToArray());
    }

    public static string Decompress(string input)
    {
        using var gzip = new GZipStream(new MemoryStream(Convert.FromBase64String(input)), CompressionMode.Decompress);
        var decompressed = new MemoryStream();
        gzip.CopyTo(decompressed);
        // The buffer may be longer than the data, so the length limits what is decoded.
        return Encoding.UTF8.GetString(decompressed.GetBuffer(), 0, (int)decompressed.Length);
    }
}
