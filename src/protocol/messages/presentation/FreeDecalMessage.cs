namespace Zuvan;

public sealed class FreeDecalMessage() : BaseWorldMessage(WorldMessageType.FreeDecal)
{
    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        // The header is the whole message.
    }
}
