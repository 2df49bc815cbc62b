namespace Zuvan;

public sealed class LootAllMessage() : BaseWorldMessage(WorldMessageType.LootAll)
{
    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        // The header is the whole message.
    }
}
