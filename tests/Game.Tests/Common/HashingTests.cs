using System.Security.Cryptography;
using Core.Toolkit.Bitwise;
using Core.Toolkit.Compression;
using Core.Toolkit.Encryption;
using Core.Toolkit.Hash;
using Core.Toolkit.HMac;

namespace Game.Tests.Common;

public class HashingTests
{
    // Servers compute the same digests, so they must match the standards.
    [Fact]
    public void Digests_match_the_published_test_vectors()
    {
        Assert.Equal("ba7816bf8f01cfea414140de5dae2223b00361a396177a9cb410ff61f20015ad", HashService.Hash("abc"));
        Assert.Equal("900150983cd24fb0d6963f7d28e17f72", HashService.Hash(HashType.MD5, "abc"));
        Assert.StartsWith("ddaf35a193617abacc417349ae204131", HashService.Hash(HashType.SHA_512, "abc"));

        const string Question = "what do ya want for nothing?";
        Assert.Equal("5bdcc146bf60754e6a042426089575c75a003f089d2739839dec58b964ec3843", HMacService.HMac("Jefe", Question));
        Assert.Equal("750c783e6ab0b503eaa86e310a5db738", HMacService.HMac(HMacType.HMAC_MD5, "Jefe", Question));
        Assert.StartsWith("164b7a7bfcf819e2e395fbe73b56e0a3", HMacService.HMac(HMacType.HMAC_SHA_512, "Jefe", Question));
    }

    [Theory]
    [InlineData("")]
    [InlineData("Đường xa, hoa hồng gai 🌹")]
    public void Encrypted_and_compressed_texts_can_be_restored(string text)
    {
        foreach (var type in Enum.GetValues<EncryptionType>())
        {
            var encryptedText = EncryptionService.Encrypt(type, "rose", "brambles", text);
            Assert.Equal(encryptedText, EncryptionService.Encrypt(type, "rose", "brambles", text));
            Assert.Equal(text, EncryptionService.Decrypt(type, "rose", "brambles", encryptedText));
        }

        Assert.Equal(text, CompressService.Decompress(CompressService.Compress(text)));
    }

    // The expected text was made with openssl, from the key and the IV that derive from the secret and the salt.
    [Fact]
    public void Encryption_gives_the_same_result_as_openssl() => Assert.Equal(
        "g39dDtMVF/fA3Z2WkMpII+VmKsRprdcJu8AMQOmu8wE=", EncryptionService.Encrypt("rose", "brambles", "One petal was left behind."));

    [Fact]
    public void Damaged_texts_and_short_salts_are_rejected()
    {
        var encryptedText = EncryptionService.Encrypt(EncryptionType.AES_CBC_SHA_256, "rose", "brambles", "petal");
        var alteredText = (encryptedText[0] == 'a' ? 'b' : 'a') + encryptedText[1..];
        Assert.Null(EncryptionService.Decrypt(EncryptionType.AES_CBC_SHA_256, "rose", "brambles", alteredText));
        Assert.Throws<FormatException>(() => EncryptionService.Decrypt(EncryptionType.AES_CBC_SHA_256, "rose", "brambles", "x"));
        Assert.Throws<CryptographicException>(() => EncryptionService.Decrypt("thorn", "brambles", "AAAAAAAAAAAAAAAAAAAAAA=="));
        Assert.Contains("8 bytes", Assert.Throws<ArgumentException>(() => EncryptionService.Encrypt("rose", "bramble", "petal")).Message);
        Assert.Throws<InvalidDataException>(() => CompressService.Decompress("AAAA"));
    }

    [Fact]
    public void Bit_indexes_wrap_around()
    {
        Assert.Equal(2, BitwiseService.TurnOn(0, 33));
        Assert.Equal(1L << 33, BitwiseService.TurnOn(0L, 33));
        Assert.Equal(int.MaxValue, BitwiseService.TurnOff(-1, -1));
        Assert.Equal(0xF0, BitwiseService.GetPart(0xFF, 4, 8));
        Assert.Equal(48, BitwiseService.CopyBit(11, 0, 0, 3, 4));
        Assert.Equal(0b1011, BitwiseService.CopyBit(0, 0b1111, 0, 1, 2));
        Assert.True(BitwiseService.IsOdd(-3) && BitwiseService.IsEven(4L));
    }
}
