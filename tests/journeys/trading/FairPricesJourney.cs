namespace Vorlesk.Journeys;

/// <summary>Nobody lives by buying from one make-believe trader and selling to another.</summary>
public sealed class FairPricesJourney : MarketJourney
{
    /// <summary>Of the largest pack that the item shop sells for tokens.</summary>
    const double TokensForKarma = 125.0 / 3000;

    CurrencyTable Currencies => StandIn.World.Feature<CurrencyTable>();

    ItemTable Table => StandIn.World.Feature<ItemTable>();

    IReadOnlyList<RecipeRow> Recipes => StandIn.World.Feature<RecipeTable>().Rows;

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
            .. Recipes.Where(recipe => recipe.Cost > 0).Select(recipe => ("Order", MadeBy(recipe), (double)CostOf(recipe))),
            .. stalls.SelectMany(
                stall => stall.Sells, (stall, entry) => ("Stall", entry.Item, InCopper(stall.Currency, entry.Price))),
            .. lots.Where(lot => !lot.IsOrder).Select(lot => ("Auction", lot.Item, (double)lot.Total)),
            .. ShopProducts.ForCoins.Select(product => ("Item shop", new Item(int.Parse(product.Id)) { Count = product.Count },
                InCopper(CurrencyTable.Token, product.Price) * TokensForKarma)),
        ];
        // All six seller labels must occur, so a source that yields no offers fails here instead
        // of passing the next check unnoticed.
        Assert.Equal(6, sold.DistinctBy(offer => offer.Seller).Count());
        Assert.DoesNotContain(sold, offer => offer.Price < WorthOf(offer.Goods));
        // A stall's buying price is for one piece, so it is multiplied by the count. Its selling
        // price above is for the whole stack.
        Assert.DoesNotContain(
            stalls.SelectMany(stall => stall.Buys), entry => entry.Price * entry.Item.Count > WorthOf(entry.Item));
        Assert.DoesNotContain(lots, lot => lot.IsOrder && lot.Total > WorthOf(lot.Item));
    }

    /// <summary>Gear may bring more, since it sells piece by piece, but not from merchants, who pay a quarter.</summary>
    [Fact]
    public void WhatIsMadeBringsLittleMoreThanWhatItTakes()
    {
        EnterMarket();
        // With a cost of 100 copper, a stackable product may be worth up to 150, anything else up
        // to 400.
        Assert.DoesNotContain(
            Recipes, recipe => WorthOf(MadeBy(recipe)) > CostOf(recipe) * (Table[recipe.Makes.Item].StackLimit > 1 ? 1.5 : 4));
    }

    static Item MadeBy(RecipeRow recipe) => new(recipe.Makes.Item) { Count = recipe.Makes.Count };

    /// <summary>
    /// The fee plus the worth of the ingredients, not what a trader asks for them.
    /// </summary>
    long CostOf(RecipeRow recipe) => recipe.Cost + recipe.Needs.Sum(need => WorthOf(new(need.Item) { Count = need.Count }));

    long WorthOf(Item goods) => goods.Count * Table.WorthOf(goods);

    double InCopper(int currency, long amount) => currency == CurrencyTable.Token
        ? amount * MarketRows.CopperForToken
        : Currencies.InCopper(currency, amount);
}
