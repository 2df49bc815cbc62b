using System.Security.Cryptography;
using System.Text;

namespace Zuvan.Tests;

public sealed class EncryptionTests : GameTest
{
    [Theory]
    [InlineData(TestOnlyKeys.Public)]
    [InlineData(TestOnlyKeys.Private)]
    public void WhatWeEncryptWithAnOpensslKeyDotnetDecrypts(string pem)
    {
        using var server = RSA.Create();
        server.ImportFromPem(TestOnlyKeys.Private);

        ZuvanEncryption.ImportPublicKey($"\r\n{pem.ReplaceLineEndings("\r\n")}\r\n");

        Assert.Equal("pässword", Decrypt(server, ZuvanEncryption.EncryptString("pässword")));
    }

    [Fact]
    public void AKeyOf2048BitsGives344CharactersAndTakes245Bytes()
    {
        using var server = RSA.Create(2048);
        ZuvanEncryption.ImportPublicKey(server.ExportSubjectPublicKeyInfoPem());

        string cipher = ZuvanEncryption.EncryptString(new string('x', 245));

        Assert.Equal(344, cipher.Length);
        Assert.Equal(new string('x', 245), Decrypt(server, cipher));
        Assert.ThrowsAny<CryptographicException>(() => ZuvanEncryption.EncryptString(new string('x', 246)));
    }

    [Fact]
    public void AnEncryptedPrivateKeyNeedsItsPassPhrase()
    {
        using RSA? key = PemKeyUtils.GetRSAProviderFromPemFile(TestOnlyKeys.Encrypted, () => TestOnlyKeys.PassPhrase);

        Assert.Equal(TestOnlyKeys.Private, key?.ExportRSAPrivateKeyPem());
        Assert.Null(PemKeyUtils.GetRSAProviderFromPemFile(TestOnlyKeys.Encrypted, () => "wrong"));
        Assert.Null(PemKeyUtils.GetRSAProviderFromPemFile(TestOnlyKeys.Encrypted));
    }

    [Theory]
    [InlineData(TestOnlyKeys.OtherAlgorithm)]
    [InlineData("-----BEGIN PUBLIC KEY-----\n!!\n-----END PUBLIC KEY-----")]
    [InlineData("-----BEGIN PUBLIC KEY-----END PUBLIC KEY-----")]
    [InlineData("")]
    public void TextsTravelAsTypedWithoutAKeyButNeverWithAnUnreadableOne(string pem)
    {
        Assert.Equal("secret", ZuvanEncryption.EncryptString("secret"));
        Logged.AllowError("Format Exception: ");

        ZuvanEncryption.ImportPublicKey(pem);

        Logged.ExpectError("public key cannot be read");
        Assert.Throws<CryptographicException>(() => ZuvanEncryption.EncryptString("secret"));
    }

    [Fact]
    public void DamagedKeysNeverThrow()
    {
        Damage(PemKeyUtils.DecodeOpenSSLPublicKey(TestOnlyKeys.Public)!, PemKeyUtils.DecodeX509PublicKey);
        Damage(PemKeyUtils.DecodeOpenSSLPrivateKey(TestOnlyKeys.Private)!, PemKeyUtils.DecodeRSAPrivateKey);

        static void Damage(byte[] der, Func<byte[], RSA?> decode)
        {
            for (int i = 0; i < der.Length; i++)
                Assert.Null(decode(der[..i]));

            // The structure lies in the first bytes; the rest is numbers.
            for (int i = 0; i < 32; i++)
                decode([.. der[..i], (byte)~der[i], .. der[(i + 1)..]])?.Dispose();
        }
    }

    [Fact]
    public void Md5KeepsItsLeadingZero() => Assert.Equal("0cc175b9c0f1b6a831c399e269772661", ZuvanEncryption.Md5Sum("a"));

    static string Decrypt(RSA key, string cipher) =>
        Encoding.UTF8.GetString(key.Decrypt(Convert.FromBase64String(cipher), RSAEncryptionPadding.Pkcs1));
}
