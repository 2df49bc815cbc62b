/*
 * Shows both sides of a trade, each as a list of items followed by its accepted flag.
 */
namespace Zuvan;

public sealed class TradeOfferUpdateMessage() : TargetMessage(WorldMessageType.TradeOfferUpdate)
{
    public List<InvItemInfo> Offer1 { get; } = [];

    public bool Accepted1 { get; set; }

    public List<InvItemInfo> Offer2 { get; } = [];

    public bool Accepted2 { get; set; }

    public override void ParseMessage(ZuvanIncomingMessage reader)
    {
        base.ParseMessage(reader);
        // Each flag comes right after its own offer, so these four reads must stay in this order.
        Offer1.AddRange(ReadOffer(reader));
        Accepted1 = reader.ReadBool();
        Offer2.AddRange(ReadOffer(reader));
        Accepted2 = reader.ReadBool();
    }

    /// <summary>
    /// Count is not on the wire here and stays 0.
    /// </summary>
    static List<InvItemInfo> ReadOffer(ZuvanIncomingMessage reader) =>
        reader.ReadList(() => new InvItemInfo(reader.ReadInt64(), reader.ReadString(), reader.ReadString()));
}

public sealed record InvItemInfo(long ItemId, string Name, string Icon, int Count = 0);
