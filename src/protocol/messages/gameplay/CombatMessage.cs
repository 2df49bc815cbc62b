/*
 * Carries a target, an attack type and a status flag, and is the base of AutoAttackMessage.
 */
namespace Zuvan;

public class CombatMessage : TargetMessage
{
    public CombatMessage()
        : this(WorldMessageType.Combat)
    {
    }

    /// <summary>
    /// Lets a derived class reuse this body under another message type.
    /// </summary>
    protected CombatMessage(WorldMessageType messageType)
        : base(messageType)
    {
    }

    public string AttackType { get; set; } = "";

    public bool AttackStatus { get; set; }

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        // The target's identifier comes first on the wire.
        base.ParseMessage(reader);
        AttackType = reader.ReadString();
        AttackStatus = reader.ReadBool();
    }

    public override void WriteMessage(ZuvanOutgoingMessage writer)
    {
        base.WriteMessage(writer);
        writer.Write(AttackType);
        writer.Write(AttackStatus);
    }
}
