namespace Zuvan;

/// <summary>Keys, hashes and signatures, written two hex digits a byte.</summary>
public static class HexText
{
    /// <summary>None unless the text is exactly that many bytes.</summary>
    public static byte[]? Read(string? text, int bytes) =>
        text?.Length == 2 * bytes && text.All(char.IsAsciiHexDigit) ? Convert.FromHexString(text) : null;
}
