namespace Core.Toolkit.Encryption;

/// <summary>How <see cref="EncryptionService"/> encrypts a text.</summary>
public enum EncryptionType
{
    /// <summary>The SHA-256 digest of the text, a dot, and the text encrypted as with <see cref="AES_CBC"/>.</summary>
    AES_CBC_SHA_256 = 0,

    AES_CBC = 1,
}
