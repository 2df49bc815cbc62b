namespace Vorlesk.Testing;

/// <summary>Wire bytes written by hand: hexadecimal digits, with blanks wherever they help the reader.</summary>
public static class Hex
{
    public static byte[] Bytes(string digits) => Convert.FromHexString(digits.Replace(" ", ""));

    public static void AssertEqual(string expected, byte[] actual) =>
        Assert.Equal(Convert.ToHexString(Bytes(expected)), Convert.ToHexString(actual));
}
