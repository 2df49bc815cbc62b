namespace Zuvan;

/// <summary>What the client accepts from a peer, so that no message can exhaust its memory or its stack.</summary>
public static class WireLimits
{
    public const int MaxLength = 64 * 1024 * 1024;

    public const int MaxDepth = 64;

    /// <exception cref="InvalidDataException">The stream cannot be trusted any more, and must be closed.</exception>
    public static int CheckLength(int length) => length is >= 0 and <= MaxLength
        ? length
        : throw new InvalidDataException($"A length of {length} bytes is out of range.");

    /// <summary>The depth one level further in.</summary>
    public static int Deeper(int depth) =>
        depth < MaxDepth ? depth + 1 : throw new FormatException($"Data is nested more than {MaxDepth} levels deep.");
}
