/*
 * Turns the text of a PEM key into an RSA object, in two stages: the text between the label lines
 * becomes DER bytes, and a DerReader walks those bytes to collect the key's numbers.
 * GetRSAProviderFromPemFile picks the public or the private path by label, while HoldsPublicKey
 * tries a public key out without logging. An encrypted private key takes a detour on which the
 * pass phrase and the IV yield a Triple DES key. Failures to decode come back as null, so callers
 * test the result instead of catching.
 */
using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using System.Text;

namespace Zuvan;

/// <summary>Turns PEM texts into RSA keys. Anything malformed gives none; nothing here throws.</summary>
public static class PemKeyUtils
{
    const string PublicLabel = "PUBLIC KEY";
    const string PrivateLabel = "RSA PRIVATE KEY";
    const string EncryptedHeader = "Proc-Type: 4,ENCRYPTED";
    const string CipherHeader = "DEK-Info: DES-EDE3-CBC,";
    const int TripleDesKeyLength = 24;
    const int TripleDesBlockLength = 8;

    // The algorithm identifier of rsaEncryption, with null parameters.
    static ReadOnlySpan<byte> RsaEncryption =>
        [0x30, 0x0D, 0x06, 0x09, 0x2A, 0x86, 0x48, 0x86, 0xF7, 0x0D, 0x01, 0x01, 0x01, 0x05, 0x00];

    /// <summary>
    /// Matched as raw bytes, because ReadInteger refuses an integer that is zero.
    /// </summary>
    static ReadOnlySpan<byte> VersionZero => [0x02, 0x01, 0x00];

    /// <summary>A public or a private key. The pass phrase is asked for only if the key is an encrypted one.</summary>
    public static RSA? GetRSAProviderFromPemFile(string pem, Func<string?>? askPassPhrase = null)
    {
        // The public label decides first: a text with both blocks is read as public, and a broken
        // public block does not fall back to the private one.
        if (Body(pem, PublicLabel) is not null)
            return DecodeOpenSSLPublicKey(pem) is { } publicKey ? DecodeX509PublicKey(publicKey) : null;
        return DecodeOpenSSLPrivateKey(pem, askPassPhrase) is { } privateKey ? DecodeRSAPrivateKey(privateKey) : null;
    }

    /// <summary>Whether credentials can be encrypted with the public key in this text. Says nothing to the log.</summary>
    public static bool HoldsPublicKey(string pem) => OrNone(() =>
    {
        using RSA? key = Body(pem, PublicLabel) is { } body ? DecodeX509PublicKey(Convert.FromBase64String(body)) : null;
        // A trial run on empty input: a key that parses but cannot encrypt throws here, which
        // OrNone turns into null and so into false.
        return key?.Encrypt([], RSAEncryptionPadding.Pkcs1);
    }) is not null;

    public static byte[]? DecodeOpenSSLPublicKey(string pem)
    {
        ZuvanLogger.LogDebugMessage("Reading in public key");
        if (Body(pem, PublicLabel) is not { } body)
        {
            ZuvanLogger.LogError("Not a public key: ");
            return null;
        }

        try
        {
            // Caught here and not by OrNone, so that bad Base64 leaves a line in the log.
            return Convert.FromBase64String(body);
        }
        catch (FormatException e)
        {
            ZuvanLogger.LogError($"Format Exception: {e}");
            return null;
        }
    }

    /// <summary>Reads an X.509 SubjectPublicKeyInfo.</summary>
    public static RSA? DecodeX509PublicKey(byte[] der) => OrNone(() =>
    {
        var reader = new DerReader(der);
        reader.EnterSequence();
        reader.Expect(RsaEncryption);
        reader.EnterBitString();
        reader.EnterSequence();
        // Initializers run in the order written and each ReadInteger moves the reader on, so the
        // modulus must stay before the exponent, as in the DER.
        return RSA.Create(new RSAParameters { Modulus = reader.ReadInteger(), Exponent = reader.ReadInteger() });
    });

    public static byte[]? DecodeOpenSSLPrivateKey(string pem, Func<string?>? askPassPhrase = null) =>
        Body(pem, PrivateLabel) is { } body
            ? OrNone(() => body.StartsWith(EncryptedHeader)
                ? DecodeEncrypted(body, askPassPhrase)
                : Convert.FromBase64String(body))
            : null;

    /// <summary>Reads a PKCS#1 RSAPrivateKey.</summary>
    public static RSA? DecodeRSAPrivateKey(byte[] der) => OrNone(() =>
    {
        var reader = new DerReader(der);
        reader.EnterSequence();
        reader.Expect(VersionZero);
        byte[] modulus = reader.ReadInteger();
        // The primes and the values derived from them take half the modulus, rounded up: 128 bytes
        // for a modulus of 256. The reads below must keep their order too.
        int half = (modulus.Length + 1) / 2;

        // DER drops leading zeros, but .NET wants each integer at its full width.
        return RSA.Create(new RSAParameters
        {
            Modulus = modulus,
            Exponent = reader.ReadInteger(),
            D = PadLeft(reader.ReadInteger(), modulus.Length),
            P = PadLeft(reader.ReadInteger(), half),
            Q = PadLeft(reader.ReadInteger(), half),
            DP = PadLeft(reader.ReadInteger(), half),
            DQ = PadLeft(reader.ReadInteger(), half),
            InverseQ = PadLeft(reader.ReadInteger(), half),
        });
    });

    /// <summary>What stands between the begin and end lines, or none. Comments and other blocks may stand around them.</summary>
    static string? Body(string pem, string label)
    {
        string begin = $"-----BEGIN {label}-----";
        int start = pem.IndexOf(begin, StringComparison.Ordinal);
        if (start < 0)
            return null;
        // The end line is sought only after the begin line, so an earlier block's end cannot
        // match.
        string rest = pem[(start + begin.Length)..];
        int end = rest.IndexOf($"-----END {label}-----", StringComparison.Ordinal);
        return end < 0 ? null : rest[..end].Trim();
    }

    static byte[]? DecodeEncrypted(string body, Func<string?>? askPassPhrase)
    {
        // At most four parts: the encryption header, the cipher line, an empty line, and all the
        // rest. The Base64 keeps its inner line breaks, which the decoder skips.
        if (body.Split('\n', 4, StringSplitOptions.TrimEntries) is not [_, var cipherLine, "", var base64])
            return null;
        if (!cipherLine.StartsWith(CipherHeader))
            return null;
        byte[] iv = Convert.FromHexString(cipherLine[CipherHeader.Length..].Trim());
        byte[] cipher = Convert.FromBase64String(base64);
        // Checked before the prompt, so nobody is asked for a phrase that could not be used.
        if (iv.Length != TripleDesBlockLength || askPassPhrase is null)
            return null;
        Log.Info("Enter password to derive 3DES key==>");
        return askPassPhrase() is { } passPhrase ? Decrypt(cipher, passPhrase, iv) : null;
    }

    [SuppressMessage("Security", "CA5350", Justification = "The key file names this cipher.")]
    static byte[]? Decrypt(byte[] cipher, string passPhrase, byte[] iv)
    {
        // The IV from the header doubles as the salt.
        byte[] key = DeriveKey(passPhrase, salt: iv);
        try
        {
            using var tripleDes = TripleDES.Create();
            tripleDes.Key = key;
            return tripleDes.DecryptCbc(cipher, iv);
        }
        catch (CryptographicException)
        {
            // A wrong phrase usually shows as bad padding. If the padding passes by chance, the
            // DER reading that follows rejects the bytes.
            Log.Info("Failed to decrypt RSA private key; probably wrong password.");
            return null;
        }
        finally
        {
            CryptographicOperations.ZeroMemory(key);
        }
    }

    /// <summary>OpenSSL's legacy derivation: MD5 of phrase and salt, then MD5 of that digest, phrase and salt.</summary>
    [SuppressMessage("Security", "CA5351", Justification = "The key file's format fixes this digest.")]
    static byte[] DeriveKey(string passPhrase, byte[] salt)
    {
        const int Digest = MD5.HashSizeInBytes;
        // Laid out as room for a digest, then phrase, then salt. With 8 bytes each of phrase and
        // salt, the first hash covers the last 16 bytes and the second all 32.
        Span<byte> input = new byte[Digest + Encoding.UTF8.GetByteCount(passPhrase) + salt.Length];
        Encoding.UTF8.GetBytes(passPhrase, input[Digest..]);
        salt.CopyTo(input[^salt.Length..]);

        Span<byte> digests = stackalloc byte[2 * Digest];
        MD5.HashData(input[Digest..], digests);
        digests[..Digest].CopyTo(input);
        MD5.HashData(input, digests[Digest..]);

        // The first 24 of the 32 digest bytes, copied out so that the buffers can be wiped.
        byte[] key = digests[..TripleDesKeyLength].ToArray();
        CryptographicOperations.ZeroMemory(input);
        CryptographicOperations.ZeroMemory(digests);
        return key;
    }

    /// <summary>
    /// A value of 127 bytes at width 128 gains one leading zero; one already as wide or wider is
    /// unchanged.
    /// </summary>
    static byte[] PadLeft(byte[] value, int width) => [.. new byte[Math.Max(0, width - value.Length)], .. value];

    static T? OrNone<T>(Func<T?> decode)
        where T : class
    {
        try
        {
            return decode();
        }
        catch (Exception e) when (e is FormatException or CryptographicException)
        {
            return null;
        }
    }
}
