/*
 * Answers an acquire request with the object's identifier and then a status flag.
 */
namespace Zuvan;

public sealed class AcquireResponseMessage() : ItemStatusMessage(WorldMessageType.AcquireResponse)
{
    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        base.ParseMessage(reader);
        Status = reader.ReadBool();
    }
}
