namespace Vorlesk.Journeys;

/// <summary>Nobody lives by buying from one make-believe trader and selling to another.</summary>
public sealed class FairPricesJourney : MarketJourney
{
    /// <summary>Of the largest pack that the item shop sells for tokens.</summary>
    const double TokensForKarma = 125.0 / 3000;

    CurrencyTable Currencies => StandIn.World.Feature<CurrencyTable>();

    ItemTable Table => StandIn.World.Feature<ItemTable>();

    [Fact]
    public void NothingIsSoldForLessThanItsWorthOrBoughtForMore()
    {
        EnterMarket();
        List<Lot> lots = StandIn.World.Feature<AuctionHouse>().Market.Lots;
        Stall[] stalls = [.. Stalls];
        (string Seller, Item Goods, double Price)[] sold =
        [
            .. StandIn.World.Feature<Merchants>().Tables.Values.SelectMany(table => table.Wares)
                .Select(ware => ("Villager", new Item(ware.Template), InCopper(ware.Currency, ware.Cost))),
            .. StandIn.World.Feature<Conversations>().Dialogues.Values.SelectMany(node => node.Replies)
                .Where(reply => reply.Item > 0).Select(reply => ("Talk", new Item(reply.Item), (double)reply.Price)),
            .. StandIn.World.Feature<RecipeTable>().Rows.Where(recipe => recipe.Cost > 0)
                .Select(recipe => ("Order", new Item(recipe.Makes.Item) { Count = recipe.Makes.Count },
                    recipe.Cost + recipe.Needs.Sum(need => (double)WorthOf(new(need.Item) { Count = need.Count })))),
            .. stalls.SelectMany(
                stall => stall.Sells, (stall, entry) => ("Stall", entry.Item, InCopper(stall.Currency, entry.Price))),
            .. lots.Where(lot => !lot.IsOrder).Select(lot => ("Auction", lot.Item, (double)lot.Total)),
            .. ShopProducts.ForCoins.Select(product => ("Item shop", new Item(int.Parse(product.Id)) { Count = product.Count },
                InCopper(CurrencyTable.Token, product.Price) * TokensForKarma)),
        ];
        Assert.Equal(6, sold.DistinctBy(offer => offer.Seller).Count());
        Assert.DoesNotContain(sold, offer => offer.Price < WorthOf(offer.Goods));
        Assert.DoesNotContain(
            stalls.SelectMany(stall => stall.Buys), entry => entry.Price * entry.Item.Count > WorthOf(entry.Item));
        Assert.DoesNotContain(lots, lot => lot.IsOrder && lot.Total > WorthOf(lot.Item));
    }

    long WorthOf(Item goods) => goods.Count * Table.WorthOf(goods);

    double InCopper(int currency, long amount) => currency == CurrencyTable.Token
        ? amount * MarketRows.CopperForToken
        : Currencies.InCopper(currency, amount);
}
