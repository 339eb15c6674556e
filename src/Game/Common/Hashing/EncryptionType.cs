namespace Core.Toolkit.Encryption;

public enum EncryptionType
{
    /// <summary>The text's digest, a dot, and the text as with <see cref="AES_CBC"/>.</summary>
    AES_CBC_SHA_256 = 0,

    AES_CBC = 1,
}
