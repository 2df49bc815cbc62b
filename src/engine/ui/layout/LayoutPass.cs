namespace Zuvan.Engine;

/// <summary>Marks the stretch of time in which layouts are resizing things, and counts their work.</summary>
public readonly ref struct LayoutPass
{
    static readonly GameLocal<int> depth = new();
    static readonly GameLocal<long> laidOut = new();

    /// <summary>How many elements this game has laid out so far.</summary>
    public static long ElementsLaidOut => laidOut.Value;

    internal static bool IsRunning => depth.Value > 0;

    internal static LayoutPass Begin()
    {
        depth.Value++;
        return default;
    }

    internal static void Count() => laidOut.Value++;

    internal void Dispose() => depth.Value--;
}
