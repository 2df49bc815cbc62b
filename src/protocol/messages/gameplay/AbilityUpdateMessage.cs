/*
 * Lists abilities, each as three strings.
 */
namespace Zuvan;

public sealed class AbilityUpdateMessage() : BaseWorldMessage(WorldMessageType.AbilityUpdate)
{
    public List<AbilityEntry> Entries { get; } = [];

    /// <summary>
    /// Arguments are evaluated left to right, so their order is the wire order.
    /// </summary>
    public override void ParseMessage(ZuvanIncomingMessage reader) =>
        reader.ReadEach(() => Entries.Add(new(reader.ReadString(), reader.ReadString(), reader.ReadString())));
}

public sealed record AbilityEntry(string Name, string Icon, string Category);
