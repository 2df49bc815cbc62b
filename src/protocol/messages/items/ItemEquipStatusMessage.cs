/*
 * Adds a slot name to an item status, leaving derived classes to read it.
 */
namespace Zuvan;

public abstract class ItemEquipStatusMessage(WorldMessageType messageType) : ItemStatusMessage(messageType)
{
    public string SlotName { get; set; } = "";
}
