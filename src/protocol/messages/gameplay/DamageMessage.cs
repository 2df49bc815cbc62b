/*
 * Reports damage to the client: after the identifier that the base reads come a damage type and an
 * integer amount.
 */
namespace Zuvan;

public sealed class DamageMessage() : TargetMessage(WorldMessageType.Damage)
{
    public string DamageType { get; set; } = "";

    public int DamageAmount { get; set; }

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        base.ParseMessage(reader);
        DamageType = reader.ReadString();
        DamageAmount = reader.ReadInt32();
    }
}
