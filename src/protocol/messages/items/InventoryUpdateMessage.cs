/*
 * Lists inventory items with the container and slot that hold each.
 */
namespace Zuvan;

public sealed class InventoryUpdateMessage() : BaseWorldMessage(WorldMessageType.InventoryUpdate)
{
    public List<InventoryUpdateEntry> Inventory { get; } = [];

    public override void ParseMessage(ZuvanIncomingMessage reader) => reader.ReadEach(() => Inventory.Add(
        new(reader.ReadInt64(), reader.ReadInt32(), reader.ReadInt32(), reader.ReadString(), reader.ReadString())));
}

/// <summary>
/// Count is not read from the message, so parsed entries keep its default of 0.
/// </summary>
public sealed record InventoryUpdateEntry(long ItemId, int ContainerId, int SlotId, string Name, string Icon, int Count = 0);
