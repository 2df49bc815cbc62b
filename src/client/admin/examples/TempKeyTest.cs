using System.Security.Cryptography;
using System.Text;

namespace Zuvan;

/// <summary>Tries out the encryption of a text that is longer than one block of the account server's key.</summary>
public sealed class TempKeyTest : Component
{
    /// <summary>What the padding takes of each block.</summary>
    const int PaddingBytes = 42;

    public void GetKeys(string password) => EncryptString(password);

    /// <exception cref="CryptographicException">No key has been imported.</exception>
    public string EncryptString(string inputString)
    {
        RSA key = ZuvanEncryption.PublicKey ?? throw new CryptographicException("No public key has been imported.");
        byte[] plain = Encoding.UTF32.GetBytes(inputString);
        int blockSize = key.KeySize / 8 - PaddingBytes;
        var text = new StringBuilder();
        for (int start = 0; start <= plain.Length; start += blockSize)
        {
            byte[] block = key.Encrypt(plain[start..Math.Min(start + blockSize, plain.Length)], RSAEncryptionPadding.OaepSHA1);
            Array.Reverse(block);
            text.Append(Convert.ToBase64String(block));
        }
        return text.ToString();
    }
}
