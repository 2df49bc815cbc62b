/*
 * Carries a trade offer in both directions: an object identifier, two flags and the identifiers of
 * the offered items.
 */
namespace Zuvan;

public sealed class TradeOfferRequestMessage() : TargetMessage(WorldMessageType.TradeOfferRequest)
{
    public bool Accepted { get; set; }

    public bool Cancelled { get; set; }

    public List<long> Offer { get; set; } = [];

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        base.ParseMessage(reader);
        Accepted = reader.ReadBool();
        Cancelled = reader.ReadBool();
        // Appends to the list, so items already in Offer stay in front of those read.
        Offer.AddRange(reader.ReadList(reader.ReadInt64));
    }

    public override void WriteMessage(ZuvanOutgoingMessage writer)
    {
        base.WriteMessage(writer);
        writer.Write(Accepted);
        writer.Write(Cancelled);
        writer.WriteList(Offer, writer.Write);
    }
}
