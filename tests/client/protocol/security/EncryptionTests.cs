/*
 * Checks the password encryption against the RSA of .NET, which plays the server holding the
 * private key. Keys are imported as PEM text, texts are encrypted to Base64, and the tests decrypt
 * them again or expect a refusal. The imported key is static state: before an import texts pass
 * through unchanged, and after a failed one encryption throws.
 */
using System.Security.Cryptography;
using System.Text;

namespace Zuvan.Tests;

public sealed class EncryptionTests : GameTest
{
    [Theory]
    [InlineData(TestOnlyKeys.Public)]
    [InlineData(TestOnlyKeys.Private)]
    public void What_we_encrypt_with_an_openssl_key_dotnet_decrypts(string pem)
    {
        using var server = RSA.Create();
        server.ImportFromPem(TestOnlyKeys.Private);

        // Wraps the key in blank lines and Windows line endings, which the reader must tolerate.
        // The private key is accepted too, since it contains the public part.
        ZuvanEncryption.ImportPublicKey($"\r\n{pem.ReplaceLineEndings("\r\n")}\r\n");

        Assert.Equal("pässword", Decrypt(server, ZuvanEncryption.EncryptString("pässword")));
    }

    [Fact]
    public void A_key_of_2048_bits_gives_344_characters_and_takes_245_bytes()
    {
        using var server = RSA.Create(2048);
        ZuvanEncryption.ImportPublicKey(server.ExportSubjectPublicKeyInfoPem());

        // A key of 2048 bits makes blocks of 256 bytes. PKCS #1 padding takes at least 11 of them,
        // which leaves 245 for the text, and Base64 turns 256 bytes into 86 groups of 4, so 344
        // characters.
        string cipher = ZuvanEncryption.EncryptString(new string('x', 245));

        Assert.Equal(344, cipher.Length);
        Assert.Equal(new string('x', 245), Decrypt(server, cipher));
        Assert.ThrowsAny<CryptographicException>(() => ZuvanEncryption.EncryptString(new string('x', 246)));
    }

    [Fact]
    public void An_encrypted_private_key_needs_its_pass_phrase()
    {
        using RSA? key = PemKeyUtils.GetRSAProviderFromPemFile(TestOnlyKeys.Encrypted, () => TestOnlyKeys.PassPhrase);

        Assert.Equal(TestOnlyKeys.Private, key?.ExportRSAPrivateKeyPem());
        // A wrong pass phrase and a missing one both give null instead of an exception.
        Assert.Null(PemKeyUtils.GetRSAProviderFromPemFile(TestOnlyKeys.Encrypted, () => "wrong"));
        Assert.Null(PemKeyUtils.GetRSAProviderFromPemFile(TestOnlyKeys.Encrypted));
    }

    [Theory]
    [InlineData(TestOnlyKeys.OtherAlgorithm)]
    [InlineData("-----BEGIN PUBLIC KEY-----\n!!\n-----END PUBLIC KEY-----")]
    [InlineData("-----BEGIN PUBLIC KEY-----END PUBLIC KEY-----")]
    [InlineData("")]
    public void Texts_travel_as_typed_without_a_key_but_never_with_an_unreadable_one(string pem)
    {
        Assert.Equal("secret", ZuvanEncryption.EncryptString("secret"));
        // Only some of these keys lead to a format error, so it is allowed and not demanded. The
        // error expected after the import must come for each of them.
        Logged.AllowError("Format Exception: ");

        ZuvanEncryption.ImportPublicKey(pem);

        Logged.ExpectError("public key cannot be read");
        // A failed import must not fall back to sending the text as typed, as happens before any
        // import.
        Assert.Throws<CryptographicException>(() => ZuvanEncryption.EncryptString("secret"));
    }

    [Fact]
    public void Damaged_keys_never_throw()
    {
        Damage(PemKeyUtils.DecodeOpenSSLPublicKey(TestOnlyKeys.Public)!, PemKeyUtils.DecodeX509PublicKey);
        Damage(PemKeyUtils.DecodeOpenSSLPrivateKey(TestOnlyKeys.Private)!, PemKeyUtils.DecodeRSAPrivateKey);

        static void Damage(byte[] der, Func<byte[], RSA?> decode)
        {
            // Cuts the key at each possible length, from nothing to one byte short; none of these
            // may decode.
            for (int i = 0; i < der.Length; i++)
                Assert.Null(decode(der[..i]));

            // The structure lies in the first bytes; the rest is numbers.
            for (int i = 0; i < 32; i++)
                decode([.. der[..i], (byte)~der[i], .. der[(i + 1)..]])?.Dispose();
        }
    }

    /// <summary>
    /// The first byte is 0x0c. Written without padding it would be a single digit, and the sum 31
    /// characters long instead of 32.
    /// </summary>
    [Fact]
    public void Md5_keeps_its_leading_zero() => Assert.Equal("0cc175b9c0f1b6a831c399e269772661", ZuvanEncryption.Md5Sum("a"));

    static string Decrypt(RSA key, string cipher) =>
        Encoding.UTF8.GetString(key.Decrypt(Convert.FromBase64String(cipher), RSAEncryptionPadding.Pkcs1));
}
