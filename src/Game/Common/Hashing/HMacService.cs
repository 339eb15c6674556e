/*
 * Computes a keyed digest over the UTF-8 bytes of key and text, with SHA-256 unless a type is
 * given.
 */
using System.Security.Cryptography;
using System.Text;

namespace Core.Toolkit.HMac;

/// <summary>Computes HMACs of texts, in lower-case hexadecimal digits.</summary>
public static class HMacService
{
    public static string HMac(string key, string input) => HMac(HMacType.HMAC_SHA_256, key, input);

    public static string HMac(HMacType type, string key, string input)
    {
        var algorithm = type switch
        {
            HMacType.HMAC_MD5 => HashAlgorithmName.MD5,
            HMacType.HMAC_SHA_256 => HashAlgorithmName.SHA256,
            HMacType.HMAC_SHA_512 => HashAlgorithmName.SHA512,
            _ => throw new ArgumentOutOfRangeException(nameof(type)),
        };
        // The length of the result depends on the type: 32 digits for MD5, 64 for SHA-256 and 128
        // for SHA-512.
        return Convert.ToHexStringLower(
            CryptographicOperations.HmacData(algorithm, Encoding.UTF8.GetBytes(key), Encoding.UTF8.GetBytes(input)));
    }
}
