/*
 * Encrypts and decrypts texts with a key and IV that CreateAes derives from a secret and a salt.
 * Decrypt needs the same secret, salt and type that Encrypt was given. With AES_CBC_SHA_256 a
 * digest of the plain text goes in front, and Decrypt checks it after decrypting.
 */
using System.Security.Cryptography;
using System.Text;
using Core.Toolkit.Hash;

namespace Core.Toolkit.Encryption;

/// <summary>Encrypts texts with AES, in Base64. The IV derives from the key: equal texts give equal results.</summary>
public static class EncryptionService
{
    /// <summary>
    /// These values shape the derived key and IV, so a change makes texts that are already
    /// encrypted unreadable.
    /// </summary>
    private const int KeyIterations = 100;
    private const int MinSaltLength = 8;
    private const int BlockSize = 16;

    /// <summary>
    /// Uses AES_CBC and so adds no digest, although the enum's zero value is the type with one.
    /// </summary>
    public static string Encrypt(string secretKey, string saltKey, string input) =>
        Encrypt(EncryptionType.AES_CBC, secretKey, saltKey, input);

    public static string Encrypt(EncryptionType type, string secretKey, string saltKey, string input)
    {
        using var aes = CreateAes(secretKey, saltKey);
        var cipherText = Convert.ToBase64String(aes.EncryptCbc(Encoding.UTF8.GetBytes(input), aes.IV));
        return type switch
        {
            EncryptionType.AES_CBC => cipherText,
            EncryptionType.AES_CBC_SHA_256 => $"{HashService.Hash(input)}.{cipherText}",
            _ => throw new ArgumentOutOfRangeException(nameof(type)),
        };
    }

    /// <inheritdoc cref="Decrypt(EncryptionType, string, string, string)"/>
    public static string? Decrypt(string secretKey, string saltKey, string input) =>
        Decrypt(EncryptionType.AES_CBC, secretKey, saltKey, input);

    /// <summary>Returns the text, or null if its digest does not match. Throws if key or input are wrong.</summary>
    public static string? Decrypt(EncryptionType type, string secretKey, string saltKey, string input)
    {
        // Both types end up with the cipher text at index 1. Neither hexadecimal digits nor Base64
        // contain a dot, so the split finds just the separator. Empty parts are dropped: "abc."
        // gives one part and is refused below.
        var parts = type switch
        {
            EncryptionType.AES_CBC => ["", input],
            EncryptionType.AES_CBC_SHA_256 => input.Split('.', StringSplitOptions.RemoveEmptyEntries),
            _ => throw new ArgumentOutOfRangeException(nameof(type)),
        };
        if (parts.Length < 2)
        {
            throw new FormatException("The text has no digest.");
        }

        using var aes = CreateAes(secretKey, saltKey);
        var text = Encoding.UTF8.GetString(aes.DecryptCbc(Convert.FromBase64String(parts[1]), aes.IV));
        // Without a digest there is nothing to compare, so AES_CBC does not return null.
        return type == EncryptionType.AES_CBC || HashService.Hash(text) == parts[0] ? text : null;
    }

    private static Aes CreateAes(string secretKey, string saltKey)
    {
        var salt = Encoding.UTF8.GetBytes(saltKey);
        if (salt.Length < MinSaltLength)
        {
            throw new ArgumentException($"The salt is shorter than {MinSaltLength} bytes.", nameof(saltKey));
        }

        // One derivation yields 32 bytes: the first 16 are the key, which makes this AES-128, and
        // the last 16 the IV.
        var keyAndIv = Rfc2898DeriveBytes.Pbkdf2(
            Encoding.UTF8.GetBytes(secretKey), salt, KeyIterations, HashAlgorithmName.SHA1, 2 * BlockSize);
        var aes = Aes.Create();
        aes.Key = keyAndIv[..BlockSize];
        aes.IV = keyAndIv[BlockSize..];
        return aes;
    }
}
