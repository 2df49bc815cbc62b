/*
 * Answers an equip request with an identifier, a slot name and a status flag.
 */
namespace Zuvan;

public class EquipResponseMessage : ItemEquipStatusMessage
{
    public EquipResponseMessage()
        : this(WorldMessageType.EquipResponse)
    {
    }

    /// <summary>
    /// Lets UnequipResponseMessage share this body under its own type.
    /// </summary>
    protected EquipResponseMessage(WorldMessageType messageType)
        : base(messageType)
    {
    }

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        base.ParseMessage(reader);
        SlotName = reader.ReadString();
        Status = reader.ReadBool();
    }
}
