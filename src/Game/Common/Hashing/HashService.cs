/*
 * Computes an unkeyed digest over the UTF-8 bytes of a text, with SHA-256 unless a type is given.
 */
using System.Security.Cryptography;
using System.Text;

namespace Core.Toolkit.Hash;

/// <summary>Computes digests of texts, in lower-case hexadecimal digits.</summary>
public static class HashService
{
    /// <summary>
    /// EncryptionService compares digests from this overload, so another default would make it
    /// reject texts encrypted before.
    /// </summary>
    public static string Hash(string input) => Hash(HashType.SHA_256, input);

    public static string Hash(HashType type, string input)
    {
        var algorithm = type switch
        {
            HashType.MD5 => HashAlgorithmName.MD5,
            HashType.SHA_256 => HashAlgorithmName.SHA256,
            HashType.SHA_512 => HashAlgorithmName.SHA512,
            _ => throw new ArgumentOutOfRangeException(nameof(type)),
        };
        return Convert.ToHexStringLower(CryptographicOperations.HashData(algorithm, Encoding.UTF8.GetBytes(input)));
    }
}
