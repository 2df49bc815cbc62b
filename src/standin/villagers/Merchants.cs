/*
 * Sells a villager's wares to players and buys items from them. The villager's role names a table,
 * which is looked up anew for each request, so a changed role counts at once. A purchase may begin
 * a conversation, while a sale needs one that is under way. What is left of a limited ware is kept
 * with the creature, not in the table.
 */
namespace Vorlesk.StandIn;

public sealed record MerchantTable(int Id, string Title, Ware[] Wares);

public sealed record Ware(int Template, long Cost, int Currency = CurrencyTable.Copper)
{
    public const int Plenty = -1;

    /// <summary>How many there are each time that the stand-in starts.</summary>
    public int Stock { get; init; } = Plenty;
}

/// <summary>Buying from villagers, and selling to them.</summary>
public sealed class Merchants : ItemFeature
{
    public OrderedDictionary<int, MerchantTable> Tables { get; } =
        new(Villagers.Goods.Select(table => KeyValuePair.Create(table.Id, table)));

    Conversations Conversations => field ??= World.Feature<Conversations>();

    public void ShowGoods(Player player, Creature merchant) => player.Send("MerchantList",
        new Props { ["npcOid"] = OID.fromLong(merchant.Oid) }.SetList("numItems", WaresOf(merchant), (props, i, ware) =>
        {
            props[$"item_{i}ID"] = ware.Template;
            props[$"item_{i}Count"] = Left(merchant, ware);
            props[$"item_{i}Cost"] = ware.Cost;
            props[$"item_{i}Currency"] = ware.Currency;
        }));

    protected internal override void SetUp()
    {
        OnCommand("/purchaseItem", (player, command) =>
        {
            if (Conversations.Address(player, command.Target) is { } merchant)
                player.Send("item_purchase_result", Purchase(player, merchant, command.Words));
        });
        OnExtension("inventory.SELL_ITEM", Sell);
    }

    /// <summary>
    /// Until the first purchase nothing is recorded, and the ware's own stock counts. Wares are
    /// records and so are found by value: a row with another cost or stock starts its count afresh.
    /// </summary>
    static int Left(Creature merchant, Ware ware) => merchant.State<Shelves>().GetValueOrDefault(ware, ware.Stock);

    static Props Result(string result, string currency = "") => new() { ["result"] = result, ["currency"] = currency };

    /// <summary>
    /// A table number that is not in Tables gives an empty list, which Sell takes to mean that the
    /// villager does not trade.
    /// </summary>
    Ware[] WaresOf(Creature merchant) => Tables.GetValueOrDefault(Conversations.RoleOf(merchant).MerchantTable)?.Wares ?? [];

    Props Purchase(Player player, Creature merchant, string[] words)
    {
        // The words must be exactly a template and a positive count. If a table lists a template
        // twice, only the first row can be bought.
        if (words is not [var template, var amount] || !int.TryParse(amount, out int count) || count < 1
            || Array.Find(WaresOf(merchant), ware => template == $"{ware.Template}") is not { } ware
            || (ware.Stock != Ware.Plenty && Left(merchant, ware) < count))
        {
            return Result("no_item");
        }

        // Room is checked before the money is spent, so a full bag costs the player nothing.
        if (!Bags.HasRoomFor(player, [(ware.Template, count)]))
            return Result("insufficient_space");
        (int currency, long each) = Currencies.InBase(ware.Currency, ware.Cost);
        if (!Purse.Spend(player, each * count, currency))
            return Result("insufficient_funds", Currencies[ware.Currency].Name);

        Bags.Give(player, ware.Template, count);
        if (ware.Stock != Ware.Plenty)
        {
            merchant.State<Shelves>()[ware] = Left(merchant, ware) - count;
            ShowGoods(player, merchant);
        }

        return Result("success");
    }

    void Sell(Player player, Props request)
    {
        int count = request.Int("count");
        Belongings owned = Owned(player);
        // The request is not asked for a merchant: whoever the player is talking to buys the item.
        if (Conversations.PartnerOf(player) is not { } merchant || WaresOf(merchant).Length == 0)
        {
            player.RefuseWithCode("TooFarAway");
            return;
        }

        if (owned.InBags(ItemOid(request)) is not { Item: { } item } place || count < 1 || count > item.Count
            || RowOf(item) is not { Sellable: true } row)
        {
            player.RefuseWithCode("CannotSellItem");
            return;
        }

        (int currency, long cost) = Currencies.InBase(row.Currency, row.Cost);
        owned.Lift(place, count);
        // The price is rounded for one piece and then multiplied, so five sold together earn as
        // much as five sold singly. A piece worth 2.5 rounds to 2, and ten of them bring 20.
        Purse.Earn(player, (long)Math.Round(ItemMessages.SellFactor * cost) * count, currency);
        SendBags(player);
    }

    /// <summary>What is left of the wares that can run out.</summary>
    sealed class Shelves : Dictionary<Ware, int>;
}
