/*
 * Names the object and the slot from which something is to be detached.
 */
namespace Zuvan;

public sealed class DetachMessage() : TargetMessage(WorldMessageType.Detach)
{
    public string SlotName { get; set; } = "";

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        base.ParseMessage(reader);
        SlotName = reader.ReadString();
    }
}
