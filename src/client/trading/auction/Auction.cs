namespace Zuvan;

/// <summary>One line of the auction house: a search result, some business of the player's own, or an item to sell.</summary>
[Shared]
public sealed class Auction
{
    public int id;

    /// <summary>Items that are alike share one, and with it their order books.</summary>
    public string groupId = "";

    public required ZuvanInventoryItem item;

    /// <summary>The price of one unit.</summary>
    public long buyout;

    public int currency;

    /// <summary>How many units of the group are offered, and how many are wanted.</summary>
    public int countSell, countOrder;

    /// <summary>How many the player owns, on the sell tab.</summary>
    public int count;

    /// <summary>0 for a sale offer, and anything else for a buy order.</summary>
    public int mode;

    /// <summary>The item's name after its enchantment: "+3 Sword", also for one that the bags call "Sword+3".</summary>
    public string Title
    {
        get
        {
            if (item.enchantLeval < 1)
                return item.name;
            string level = $"+{item.enchantLeval}";
            return $"{level} {(item.name.EndsWith(level, StringComparison.Ordinal) ? item.name[..^level.Length] : item.name)}";
        }
    }

    /// <summary>The template, its enchantment and what is in its sockets, as in "154_E3_S77_S901".</summary>
    public static string GroupOf(ZuvanInventoryItem item)
    {
        string enchantment = item.enchantLeval > 0 ? $"_E{item.enchantLeval}" : "";
        IEnumerable<long> socketed = item.socketSlotsOid.Values.SelectMany(sockets => sockets.Values).Order();
        return $"{item.templateId}{enchantment}{string.Concat(socketed.Select(oid => $"_S{oid}"))}";
    }
}

/// <summary>One row of an order book: so many units, at this price each.</summary>
[Shared]
public sealed record AuctionCountPrice(long price, int count, int currency);
