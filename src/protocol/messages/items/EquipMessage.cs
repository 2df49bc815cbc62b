/*
 * Asks to equip an object, sending its identifier and then the slot name.
 */
namespace Zuvan;

public sealed class EquipMessage() : TargetMessage(WorldMessageType.Equip)
{
    public string SlotName { get; set; } = "";

    public override void WriteMessage(ZuvanOutgoingMessage writer)
    {
        base.WriteMessage(writer);
        writer.Write(SlotName);
    }
}
