namespace Zuvan;

/// <summary>How much of an order book's row a deal takes up.</summary>
public enum BookMark
{
    None,
    Partial,
    Full,
}

/// <summary>A row of an order book, with its price in the base currency.</summary>
public readonly record struct BookRow(long Price, int Count);

/// <summary>What a price and a quantity come to against the two order books of an item group.</summary>
public sealed record AuctionDeal
{
    /// <summary>The wanted quantity, cut to <see cref="Most"/>.</summary>
    public required int Quantity { get; init; }

    public required int Most { get; init; }

    /// <summary>What the quantity is shown out of.</summary>
    public required int OutOf { get; init; }

    public required long Total { get; init; }

    /// <summary>Somebody is waiting for it, so it need not be listed.</summary>
    public required bool IsInstant { get; init; }

    /// <summary>The row of the other side's book whose price should take the place of this one.</summary>
    public required int? RaiseTo { get; init; }

    public required BookMark[] OfferMarks { get; init; }

    public required BookMark[] OrderMarks { get; init; }

    /// <summary>Nobody sells below a waiting order, or more to an order than it wants.</summary>
    public static AuctionDeal Selling(long price, int wanted, int owned, List<BookRow> offers, List<BookRow> orders)
    {
        int match = orders.FindIndex(order => order.Price == price);
        int outOf = match < 0 ? owned : orders[match].Count;
        int most = Math.Max(Math.Min(owned, outOf), 1);
        int quantity = Math.Min(wanted, most);
        long highest = orders.Select(order => order.Price).DefaultIfEmpty().Max();
        return new()
        {
            Quantity = quantity,
            Most = most,
            OutOf = outOf,
            Total = Sums.Times(price, quantity),
            IsInstant = match >= 0,
            RaiseTo = highest > price ? orders.FindIndex(order => order.Price == highest) : null,
            OfferMarks = MarksAt(price, quantity, offers),
            OrderMarks = MarksAt(price, quantity, orders),
        };
    }

    /// <summary>Takes the offers up to the price, each at its own. If they are too few, it calls for the next price.</summary>
    /// <param name="isOnSale">Whether the search found any offers.</param>
    public static AuctionDeal Buying(
        long price, int wanted, int stackLimit, bool isOnSale, List<BookRow> offers, List<BookRow> orders)
    {
        int first = offers.FindIndex(offer => offer.Price <= price);
        long onSale = isOnSale && first >= 0 ? offers.Sum(offer => (long)offer.Count) : stackLimit;
        int most = (int)Math.Max(Math.Min(onSale, stackLimit), 1);
        int quantity = Math.Min(wanted, most);
        var marks = new BookMark[offers.Count];
        int? raiseTo = null;
        long missing = quantity;
        Int128 cost = 0;
        for (int i = Math.Max(first, 0); first >= 0 && i < offers.Count && missing > 0; i++)
        {
            if (offers[i].Price > price)
            {
                raiseTo ??= i;
                continue;
            }
            marks[i] = MarkOf(offers[i], missing);
            cost += (Int128)Math.Min(missing, offers[i].Count) * offers[i].Price;
            missing -= offers[i].Count;
        }
        return new()
        {
            Quantity = quantity,
            Most = most,
            OutOf = most,
            Total = cost > 0 ? long.CreateSaturating(cost) : Sums.Times(price, quantity),
            IsInstant = first >= 0,
            RaiseTo = raiseTo,
            OfferMarks = marks,
            OrderMarks = MarksAt(price, missing, orders),
        };
    }

    static BookMark MarkOf(BookRow row, long quantity) => quantity < row.Count ? BookMark.Partial : BookMark.Full;

    static BookMark[] MarksAt(long price, long quantity, List<BookRow> book) =>
        [.. book.Select(row => row.Price == price ? MarkOf(row, quantity) : BookMark.None)];
}
