/*
 * Checks how a bid is settled against a book of offers and orders, and how items are grouped for
 * sale. Each case runs AuctionDeal.Buying or Selling over the same two lists, and Describe turns
 * the deal into one line for comparison.
 */
namespace Zuvan.Tests;

public sealed class AuctionDealTests
{
    /// <summary>
    /// A row is price, then count: 5 offered at 10 and 10 at 12; 3 wanted at 8 and 20 at 6. The
    /// best price comes first in both.
    /// </summary>
    static readonly List<BookRow> offers = [new(10, 5), new(12, 10)], orders = [new(8, 3), new(6, 20)];

    /// <summary>
    /// Eight at up to 12 cost 5 × 10 + 3 × 12 = 86. A price of 6 reaches no offer, so the bid is
    /// listed, cut from 50 to the stack limit of 20.
    /// </summary>
    [Theory]
    [InlineData(10, 8, "8/15 for 50, at once, raise to 1, offers Full None, orders None None")]
    [InlineData(12, 8, "8/15 for 86, at once, raise to , offers Full Partial, orders None None")]
    [InlineData(99, 5, "5/15 for 50, at once, raise to , offers Full None, orders None None")]
    [InlineData(12, 50, "15/15 for 170, at once, raise to , offers Full Full, orders None None")]
    [InlineData(6, 50, "20/20 for 120, listed, raise to , offers None None, orders None Full")]
    public void BuyingTakesTheCheapestOffersFirst(long price, int wanted, string expected) =>
        Assert.Equal(expected, Describe(AuctionDeal.Buying(price, wanted, stackLimit: 20, isOnSale: true, offers, orders)));

    /// <summary>
    /// At 8 the order takes only 3 of 7, for 24. At 12 no order matches, so the 7 owned are listed
    /// for 84.
    /// </summary>
    [Theory]
    [InlineData(1, 2, "2/7 for 2, listed, raise to 0, offers None None, orders None None")]
    [InlineData(8, 2, "2/3 for 16, at once, raise to , offers None None, orders Partial None")]
    [InlineData(8, 7, "3/3 for 24, at once, raise to , offers None None, orders Full None")]
    [InlineData(12, 50, "7/7 for 84, listed, raise to , offers None Partial, orders None None")]
    public void SellingNeverUndercutsAnOrder(long price, int wanted, string expected) =>
        Assert.Equal(expected, Describe(AuctionDeal.Selling(price, wanted, owned: 7, offers, orders)));

    [Fact]
    public void AGroupIsNamedByTemplateEnchantmentAndSocketedItemsInOrder()
    {
        var item = new ZuvanInventoryItem { templateId = 154, enchantLeval = 3 };
        item.socketSlotsOid["Crystal"] = new() { [0] = 901 };
        item.socketSlotsOid["Rune"] = new() { [0] = 77 };

        // 77 precedes 901 although Crystal was added first.
        Assert.Equal("154_E3_S77_S901", Auction.GroupOf(item));
    }

    static string Describe(AuctionDeal deal) =>
        $"{deal.Quantity}/{deal.OutOf} for {deal.Total}, {(deal.IsInstant ? "at once" : "listed")}, raise to {deal.RaiseTo}, "
        + $"offers {string.Join(' ', deal.OfferMarks)}, orders {string.Join(' ', deal.OrderMarks)}";
}
