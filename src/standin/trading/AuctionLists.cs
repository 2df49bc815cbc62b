/*
 * Turns the market's lots into the properties that the client reads. Results sums up each group's
 * open lots through LineOf, then filters, sorts and cuts them; Books gathers one group's lots by
 * price; Entries writes lots one by one and also serves as the base of Results. The replies start
 * from Terms, so they carry the fees and limits too.
 */
namespace Vorlesk.StandIn;

/// <summary>Writes the auction house's replies.</summary>
sealed class AuctionLists(Market market, ItemTable table, ItemMessages items)
{
    public static Props Terms => new()
    {
        ["sPriceVal"] = AuctionHouse.ListingFee,
        ["SPricePerc"] = AuctionHouse.CommissionPerCent,
        ["cPriceVal"] = 0L,
        ["cPricePerc"] = 0f,
        ["currency"] = CurrencyTable.Copper,
        ["auctionLimit"] = AuctionHouse.MostResults,
        ["auctionOwnLimit"] = AuctionHouse.MostListings,
    };

    /// <summary>One line for each group, at the price of its cheapest offer, or else of its highest order.</summary>
    public Props Results(Props search)
    {
        List<Line> found =
        [
            .. market.Lots.Where(lot => lot.IsOpen).GroupBy(lot => lot.Group).Select(LineOf)
                .Where(line => Matches(table[line.Best.Item.Template], search)),
        ];
        // OrderBy is stable, so lines with an equal count or price stay in order of name when
        // sorted again below.
        IEnumerable<Line> byName = found.OrderBy(line => table[line.Best.Item.Template].Name, StringComparer.OrdinalIgnoreCase);
        IEnumerable<Line> sorted = search.Bool("sortCount") ? byName.OrderBy(line => line.Offered)
            : search.Bool("sortPrice") ? byName.OrderBy(line => line.Best.Price)
            : byName;
        // Reversed before the cut, so a descending search shows the 40 highest lines and not the
        // 40 lowest backwards. Lines that tie then run from Z to A.
        List<Line> shown = [.. (search.Bool("sortAsc") ? sorted : sorted.Reverse()).Take(AuctionHouse.MostResults)];
        // A copy of the best lot stands for its group, with the group's whole offered count in
        // place of its own; the market's lot is not changed. A group that has only orders shows a
        // count of 0.
        return Entries(shown.ConvertAll(line => line.Best with { Item = line.Best.Item with { Count = line.Offered } }))
            .SetList("numItems", shown, (props, i, line) =>
            {
                props[$"auction_{i}GroupId"] = line.Best.Group;
                props[$"auction_{i}CountsSell"] = line.Offered;
                props[$"auction_{i}CountsOrder"] = line.Wanted;
            });
    }

    /// <summary>
    /// Lots at the same price share a row: offers of 5 and 10 at one price appear as 15. GroupBy
    /// keeps the rows in the order in which the market gives the prices.
    /// </summary>
    public Props Books(string group) => Terms
        .SetList("numItemsSell", market.Offers(group).GroupBy(lot => lot.Price), BookWriter("auctionSell_"))
        .SetList("numItemsOrder", market.Orders(group).GroupBy(lot => lot.Price), BookWriter("auctionOrder_"));

    public Props Entries(List<Lot> lots) => Terms.SetAll(items.List(lots.Select(lot => lot.Item)))
        .SetList("numItems", lots, (props, i, lot) =>
        {
            props[$"auction_{i}Id"] = lot.Id;
            props[$"auction_{i}Buyout"] = lot.Price;
            props[$"auction_{i}Currency"] = CurrencyTable.Copper;
            props[$"auction_{i}Mode"] = lot.IsOrder ? 1 : 0;
            props[$"auction_{i}ExpirateDate"] = $"{lot.ListedAt.AddSeconds(AuctionHouse.SecondsToExpire):u}";
        });

    static Action<Props, int, IGrouping<long, Lot>> BookWriter(string prefix) => (props, i, lots) =>
    {
        props[$"{prefix}{i}Count"] = lots.Sum(lot => lot.Item.Count);
        props[$"{prefix}{i}Price"] = lots.Key;
        props[$"{prefix}{i}Currency"] = CurrencyTable.Copper;
    };

    /// <summary>
    /// MinBy gives null for a group without offers, and the highest order takes its place. A group
    /// from GroupBy has at least one lot, so MaxBy then finds one.
    /// </summary>
    static Line LineOf(IEnumerable<Lot> lots) => new(
        lots.Where(lot => !lot.IsOrder).MinBy(lot => lot.Price) ?? lots.MaxBy(lot => lot.Price)!,
        Offered: lots.Sum(lot => lot.IsOrder ? 0 : lot.Item.Count),
        Wanted: lots.Sum(lot => lot.IsOrder ? lot.Item.Count : 0));

    static bool Matches(ItemRow row, Props search)
    {
        Props categories = search.Get<Props>("searchCatDic");
        List<int> qualities = search.Items<int>("searchQuality2");
        // A row that requires level 0 counts as level 1, so a search that starts at 1 still finds
        // it.
        int level = Math.Max(row.RequiredLevel, 1);
        return IsIn("Type", row.Type) && IsIn("Slot", row.Slot) && IsIn("SubType", row.SubType)
            && Suits("Race", search.String("searchRace")) && Suits("Class", search.String("searchClass"))
            && (qualities.Count == 0 || qualities.Contains(row.Quality))
            && level >= search.Int("searchLevelMin") && level <= search.Int("searchLevelMax")
            && search.Items<string?>("searchText")
                .TrueForAll(text => row.Name.Contains(text?.Trim() ?? "", StringComparison.OrdinalIgnoreCase));

        // A category that is missing or empty in the search restricts nothing.
        bool IsIn(string type, string value) => categories.String(type, null) is not { Length: > 0 } chosen || chosen == value;

        // An item that is made for no race or class in particular suits them all.
        bool Suits(string kind, string name) =>
            name == "Any" || row.Requirements.All(need => need.Type != kind || need.Name == name);
    }

    /// <summary>
    /// Offered and Wanted count items, not lots.
    /// </summary>
    sealed record Line(Lot Best, int Offered, int Wanted);
}
