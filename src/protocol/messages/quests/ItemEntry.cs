namespace Zuvan;

public sealed record ItemEntry(string Name, string Icon, int Count)
{
    /// <summary>
    /// Arguments are evaluated left to right, which fixes the wire order as name, icon, count.
    /// </summary>
    internal static List<ItemEntry> ReadList(ZuvanIncomingMessage reader) =>
        reader.ReadList(() => new ItemEntry(reader.ReadString(), reader.ReadString(), reader.ReadInt32()));
}
