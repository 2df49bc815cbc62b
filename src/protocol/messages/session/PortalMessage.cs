/*
 * Reads the destination world's identifier and then the character's, both always expected in the
 * body.
 */
namespace Zuvan;

public sealed class PortalMessage() : BaseWorldMessage(WorldMessageType.Portal)
{
    public string WorldId { get; set; } = "";

    public OID? CharacterId { get; set; }

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        WorldId = reader.ReadString();
        CharacterId = reader.ReadOID();
    }
}
