/*
 * Compares the bytes of sent trade and auction requests, because a value of the wrong type could
 * look right once read back.
 */
using System.Text;

namespace Zuvan.Tests;

/// <summary>Values that read the same in another form, which a server may not take.</summary>
public sealed class TradingRequestTests : ClientTest
{
    /// <summary>
    /// Type bytes in hexadecimal, each written directly before its value.
    /// </summary>
    const string List = "15", Identifier = "0E";

    [Fact]
    public void AnOfferIsAListAndWithoutAnAuctioneerTheIdentifierIsZero()
    {
        SceneObject managers = SceneObject.Create("Managers").With<ZuvanTrade>().With<ZuvanAuction>();
        managers.KeepAcrossScenes();
        Step();
        EnterWorld();
        // Takes away what entering the world sent, so that the indexes below count only the four
        // requests.
        _ = TakeFrames().Count();

        ZuvanTrade.Required.SendTradeOfferMessage([OID.fromLong(9)], []);
        ZuvanAuction.Required.CreateAuction(new(), new Dictionary<int, long>(), 1, "");
        ZuvanAuction.Required.BuyAuction("7", new Dictionary<int, long>(), 1);
        ZuvanAuction.Required.OrderAuction("7", new Dictionary<int, long>(), 1);

        string[] sent = [.. TakeFrames().Select(Convert.ToHexString)];
        // After the list's type byte come a four-byte count and then the typed elements.
        Assert.Contains(Key("offerItems") + List + "00000001" + Identifier + "0000000000000009", sent[0]);
        Assert.All(sent[1..], bid => Assert.Contains(Key("auctioneer_oid") + Identifier + "0000000000000000", bid));
        Assert.Equal(4, sent.Length);
    }

    static string Key(string name) => Convert.ToHexString(Encoding.UTF8.GetBytes(name));
}
