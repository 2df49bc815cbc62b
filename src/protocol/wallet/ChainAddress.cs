using System.Diagnostics.CodeAnalysis;

namespace Zuvan;

/// <summary>An account's address: its 32-byte public key in bech32, behind "erd1".</summary>
public static class ChainAddress
{
    const string Prefix = "erd", Digits = "qpzry9x8gf2tvdw0s3jn54khce6mua7l";
    const int KeySize = 32, KeyDigits = 52, ChecksumDigits = 6;

    /// <summary>52 digits of five bits hold four bits more than a key, which are 0.</summary>
    const int Padding = KeyDigits * 5 - KeySize * 8;

    static readonly int[] generators = [0x3b6a57b2, 0x26508e6d, 0x1ea119fa, 0x3d4233dd, 0x2a1462b3];

    public static string Of(ReadOnlySpan<byte> publicKey)
    {
        int[] key = ToDigits(new BigInteger(publicKey, isUnsigned: true, isBigEndian: true) << Padding, KeyDigits);
        int[] checksum = ToDigits(Checksum([.. key, .. new int[ChecksumDigits]]) ^ 1, ChecksumDigits);
        return $"{Prefix}1{string.Concat(key.Concat(checksum).Select(digit => Digits[digit]))}";
    }

    /// <summary>None for a text that is no address.</summary>
    public static byte[]? KeyOf(string? address)
    {
        if (address?.Length != Prefix.Length + 1 + KeyDigits + ChecksumDigits)
            return null;
        BigInteger number = address.Skip(Prefix.Length + 1).Take(KeyDigits)
            .Aggregate(BigInteger.Zero, (sum, digit) => sum << 5 | Math.Max(Digits.IndexOf(digit), 0));
        byte[] significant = (number >> Padding).ToByteArray(isUnsigned: true, isBigEndian: true);
        byte[] key = [.. new byte[KeySize - significant.Length], .. significant];

        // Writing it again checks prefix, digits, padding and checksum at once.
        return Of(key) == address ? key : null;
    }

    public static bool IsValid([NotNullWhen(true)] string? address) => KeyOf(address) is not null;

    /// <summary>For an address from outside that is about to go into a request. A wrong one is logged.</summary>
    public static bool Check([NotNullWhen(true)] string? address)
    {
        if (!IsValid(address))
            Log.Error($"\"{address}\" is not an address on the chain.");
        return IsValid(address);
    }

    /// <summary>As contracts take it: the key in upper-case hex.</summary>
    /// <exception cref="FormatException">The text is no address.</exception>
    public static string ToHex(string address) =>
        Convert.ToHexString(KeyOf(address) ?? throw new FormatException($"\"{address}\" is not an address on the chain."));

    static int[] ToDigits(BigInteger number, int count) =>
        [.. Enumerable.Range(1, count).Select(place => (int)(number >> 5 * (count - place) & 31))];

    static int Checksum(int[] digits)
    {
        int[] values = [.. Prefix.Select(letter => letter >> 5), 0, .. Prefix.Select(letter => letter & 31), .. digits];
        int sum = 1;
        foreach (int value in values)
        {
            int top = sum >> 25;
            sum = (sum & 0x1ffffff) << 5 ^ value;
            for (int bit = 0; bit < generators.Length; bit++)
                sum ^= (top >> bit & 1) * generators[bit];
        }

        return sum;
    }
}
