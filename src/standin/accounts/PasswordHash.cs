/*
 * Keeps a password as a salted PBKDF2 hash, which Matches derives again from the stored salt and
 * rounds to compare.
 */
using System.Security.Cryptography;

namespace Vorlesk.StandIn;

public sealed record PasswordHash(byte[] Salt, int Iterations, byte[] Hash)
{
    const int SaltLength = 16;

    public static PasswordHash Of(string password, int iterations)
    {
        byte[] salt = RandomNumberGenerator.GetBytes(SaltLength);
        return new(salt, iterations, Derive(password, salt, iterations));
    }

    /// <summary>
    /// A hash made under another HashIterations setting still matches, because its own count is
    /// used.
    /// </summary>
    public bool Matches(string password) => CryptographicOperations.FixedTimeEquals(Hash, Derive(password, Salt, Iterations));

    static byte[] Derive(string password, byte[] salt, int iterations) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, iterations, HashAlgorithmName.SHA512, SHA512.HashSizeInBytes);
}
