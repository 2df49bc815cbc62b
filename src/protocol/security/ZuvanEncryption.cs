using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using System.Text;

namespace Zuvan;

/// <summary>Encrypts credentials with the account server's public key.</summary>
public static class ZuvanEncryption
{
    const string UnreadableKey = "The account server's public key cannot be read, so credentials cannot be encrypted.";

    static readonly GameLocal<RSA?> rsa = new();
    static readonly GameLocal<bool> keyGiven = new();

    public static RSA? PublicKey => rsa.Value;

    public static void ImportPublicKey(string pem)
    {
        keyGiven.Value = true;
        rsa.Value?.Dispose();
        rsa.Value = PemKeyUtils.GetRSAProviderFromPemFile(pem.Trim());
        if (rsa.Value is null)
            ZuvanLogger.LogError(UnreadableKey);
    }

    /// <summary>The text's cipher in Base64, or the text itself if no key was ever given.</summary>
    /// <exception cref="CryptographicException">The key is unreadable, or the text is too long for it.</exception>
    public static string EncryptString(string text)
    {
        if (rsa.Value is { } key)
        {
            byte[] encrypted = key.Encrypt(Encoding.UTF8.GetBytes(text), RSAEncryptionPadding.Pkcs1);
            return Convert.ToBase64String(encrypted);
        }

        return keyGiven.Value ? throw new CryptographicException(UnreadableKey) : text;
    }

    [SuppressMessage("Security", "CA5351", Justification = "The servers expect this digest.")]
    public static string Md5Sum(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
