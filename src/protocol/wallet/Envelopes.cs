using System.Security.Cryptography;
using System.Text;
using Org.BouncyCastle.Crypto;
using Org.BouncyCastle.Crypto.Parameters;
using Org.BouncyCastle.Math.EC.Rfc7748;
using Cipher = Org.BouncyCastle.Crypto.Modes.ChaCha20Poly1305;

namespace Zuvan;

/// <summary>The keys that the game and a wallet share, and the sealed messages that the relay carries between them.</summary>
public static class Envelopes
{
    public const int KeySize = 32;

    const int NonceSize = 12, TagSize = 16;

    /// <summary>The type, which is always 0, and the nonce.</summary>
    const int HeadSize = 1 + NonceSize;

    public static byte[] NewKey() => RandomNumberGenerator.GetBytes(KeySize);

    public static string TopicOf(byte[] key) => Convert.ToHexStringLower(SHA256.HashData(key));

    public static string PublicKeyOf(byte[] privateKey)
    {
        byte[] publicKey = new byte[KeySize];
        X25519.GeneratePublicKey(privateKey, publicKey);
        return Convert.ToHexStringLower(publicKey);
    }

    /// <summary>None when the peer's key is malformed, or is one of the few that would make the secret public.</summary>
    public static byte[]? SessionKey(byte[] ownPrivateKey, string? peerPublicKey)
    {
        byte[] secret = new byte[KeySize];
        return HexText.Read(peerPublicKey, KeySize) is { } peer && X25519.CalculateAgreement(ownPrivateKey, peer, secret)
            ? HKDF.DeriveKey(HashAlgorithmName.SHA256, secret, KeySize)
            : null;
    }

    public static string Seal(byte[] key, string text) => Seal(key, text, RandomNumberGenerator.GetBytes(NonceSize));

    public static string Seal(byte[] key, string text, byte[] nonce) =>
        Convert.ToBase64String([0, .. nonce, .. Run(sealing: true, key, nonce, Encoding.UTF8.GetBytes(text))]);

    /// <summary>None for what was not sealed under this key.</summary>
    public static string? Open(byte[] key, string envelope)
    {
        try
        {
            byte[] bytes = Convert.FromBase64String(envelope);
            if (bytes is not [0, ..] || bytes.Length < HeadSize + TagSize)
                return null;
            return Encoding.UTF8.GetString(Run(sealing: false, key, bytes[1..HeadSize], bytes[HeadSize..]));
        }
        catch (Exception e) when (e is FormatException or InvalidCipherTextException)
        {
            return null;
        }
    }

    /// <summary>What tells a sound envelope from all others, however its text is spelt.</summary>
    public static string NonceOf(string envelope) => Convert.ToHexString(Convert.FromBase64String(envelope), 1, NonceSize);

    // Not the cipher of .NET, which older versions of Windows lack.
    static byte[] Run(bool sealing, byte[] key, byte[] nonce, byte[] input)
    {
        var cipher = new Cipher();
        cipher.Init(sealing, new AeadParameters(new KeyParameter(key), TagSize * 8, nonce));
        byte[] output = new byte[cipher.GetOutputSize(input.Length)];
        int written = cipher.ProcessBytes(input, 0, input.Length, output, 0);
        cipher.DoFinal(output, written);
        return output;
    }
}
