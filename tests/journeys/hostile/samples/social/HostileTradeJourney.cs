/*
 * Supplies trade messages. Arrange pushes the start of a trade, so that the offers and the ending
 * reach a client that has been told of one.
 */
namespace Vorlesk.Journeys;

public sealed class HostileTradeJourney : HostileMessagesJourney
{
    protected override void Arrange() => Push("zv.TRADE_START");

    [Sample("zv.TRADE_START_REQ_PARTNER")]
    Props Invitation() => new() { ["requesterOid"] = HeroOid, ["tradeInviteTimeout"] = 30 };

    [Sample("zv.TRADE_OFFER_UPDATE")]
    Props Offers()
    {
        var sockets = new Props
        {
            ["item_NumSocket"] = 1,
            ["item_socket_0Type"] = "Gem",
            ["item_socket_0Item"] = ItemIds.Ruby,
            ["item_socket_0ItemOid"] = 7L,
            ["item_socket_0Id"] = 0,
        };
        // The entries are read by position, so their order and number matter as much as their
        // values; the socket details come last.
        List<object?> whole = [WolfOid, ItemIds.Cuirass, 1, new Props { ["strength"] = 2 }, 0, 10, long.MaxValue, -1L, sockets];
        // One side offers an empty place, a row of three with no item id, and the other a full row
        // of nine.
        return new()
        {
            ["offer1"] = new List<object?> { new List<object?> { null, -1, 0 } },
            ["offer2"] = new List<object?> { whole },
            ["currencyOffer1"] = new Props { ["1"] = 5 },
            ["currencyOffer2"] = new Props { ["2"] = 3 },
            ["accepted1"] = false,
            ["accepted2"] = true,
        };
    }

    /// <summary>
    /// The cast keeps the status a byte inside Props; a plain 1 would be stored as an int.
    /// </summary>
    [Sample("zv.TRADE_COMPLETE")]
    static Props End() => new() { ["status"] = (byte)1 };
}
