using System.Security.Cryptography;
using System.Text;

namespace Vorlesk.StandIn;

/// <summary>The key pair for credentials. It is slow to make, so a process makes one; it is never stored.</summary>
static class ServerKey
{
    const int Bits = 2048;

    static readonly Lazy<RSA> key = new(() => RSA.Create(Bits));

    public static string PublicPem
    {
        get
        {
            lock (key)
                return key.Value.ExportSubjectPublicKeyInfoPem();
        }
    }

    /// <summary>Begins to make it on another thread. The platform may put that off until the key is first used.</summary>
    public static void Prepare() => Task.Run(() => PublicPem);

    /// <summary>None for a text that was not encrypted with this key.</summary>
    public static string? Decrypt(string text)
    {
        byte[] cipher = new byte[Bits / 8];
        if (!Convert.TryFromBase64String(text, cipher, out int length) || length != cipher.Length)
            return null;
        try
        {
            lock (key)
                return Encoding.UTF8.GetString(key.Value.Decrypt(cipher, RSAEncryptionPadding.Pkcs1));
        }
        catch (CryptographicException)
        {
            return null;
        }
    }
}
