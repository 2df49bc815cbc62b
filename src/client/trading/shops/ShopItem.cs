namespace Zuvan;

/// <summary>An entry of a player's shop: an item that it sells, or a kind of item that it buys.</summary>
[Shared]
public sealed record ShopItem
{
    /// <summary>The currency of a classic shop, and of one that is paid in the game token.</summary>
    public const int CoinCurrency = 1, TokenCurrency = 5;

    /// <summary>The template. The server does not give it for an item that is sold.</summary>
    public int itemID;

    /// <summary>None when the shop buys.</summary>
    public OID? itemOID;

    public ZuvanInventoryItem? item;

    /// <summary>How many are offered or wanted.</summary>
    public int count;

    /// <summary>How many the visitor sells to the shop.</summary>
    public int sellCount;

    /// <summary>The price of all that are sold, or of each that is bought.</summary>
    public long cost;

    public int purchaseCurrency;

    /// <summary>The row in the set-up window.</summary>
    public int pos = -1;

    /// <summary>The visited shop that lists it.</summary>
    public OID? shop;

    public bool IsForSale => itemOID is not null;
}
