/*
 * Reports the end of a trade with an object identifier and an integer status.
 */
namespace Zuvan;

public sealed class TradeCompleteMessage() : TargetMessage(WorldMessageType.TradeComplete)
{
    public int Status { get; set; }

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        base.ParseMessage(reader);
        Status = reader.ReadInt32();
    }
}
