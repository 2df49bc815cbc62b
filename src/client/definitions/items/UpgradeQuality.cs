namespace Zuvan;

/// <summary>The item qualities that stand for upgrade levels.</summary>
public static class UpgradeQuality
{
    /// <summary>It shows as "+0", and each one above it as a level more.</summary>
    public const int First = 8;

    /// <summary>It shows no level.</summary>
    public const int Unmarked = 18;
}
