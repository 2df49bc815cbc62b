/*
 * Carries out deals between open shops and those who come to them. A shop holds nothing itself, so
 * TakeStock first drops the offers that the owner's bags no longer back, and goods and money move
 * only at the deal. A visitor's purchase goes through Buy to Deliver, by way of AskForTokens and
 * TakePayment if it is paid on the chain; a sale to the shop goes through Sell. PartWith and
 * Acquire settle the owner's side for visitors and for the customers that a timer sends, and skip
 * it where a shop has no owner.
 */
namespace Vorlesk.StandIn;

/// <summary>Visiting players' shops and trading with them, as real players do and as make-believe customers do.</summary>
public sealed class ShopDeals : ItemFeature
{
    public const double SecondsBetweenCustomers = 15;

    const string Gone = "The shop no longer offers that";

    /// <summary>What the owner keeps of ten tokens.</summary>
    const int SellersTenths = 9;

    PlayerShops Shops => World.Feature<PlayerShops>();

    NftGear Wallets => World.Feature<NftGear>();

    protected internal override void SetUp()
    {
        OnExtension("inventory.openPlayerShop", Visit);
        OnExtension("zv.PLAYER_SHOP_BUY", Trade);
        World.Feature<Chain>().Succeeded.Add(TakePayment);
        // The list is a copy, and shops without an owner get no customers.
        World.Every(SecondsBetweenCustomers, () => Shops.Open.FindAll(stall => stall.Owner is not null).ForEach(SendCustomer));
    }

    /// <summary>Takes off sale what its owner has since used, changed or parted with. A stack may have grown.</summary>
    void TakeStock(Stall stall)
    {
        if (stall.Owner is not { } owner)
            return;
        foreach (StallEntry gone in stall.Sells.FindAll(entry => !Holds(Owned(owner), entry.Item)))
        {
            stall.Sells.Remove(gone);
            Talk.Inform(owner, $"Your shop no longer sells {Describe(gone.Item)}: your bags do not hold what you offered.");
        }
    }

    /// <summary>
    /// Five offered draughts are still held by a stack of eight, but not by one of four. Enchanting
    /// or wear changes the group, and so takes the item off sale.
    /// </summary>
    static bool Holds(Belongings owned, Item offered) => owned.InBags(offered.Oid)?.Item is { Bound: false } held
        && held.Count >= offered.Count && Lot.GroupOf(held) == Lot.GroupOf(offered);

    /// <summary>No window opens for a shop without entries, so its visitor is told why.</summary>
    void Visit(Player visitor, Props request)
    {
        if (Shops.Find(request) is not { } stall)
            return;
        Show(visitor, stall);
        // Tested after Show, whose stocktaking may have removed the last entry.
        if (stall.Sells.Count + stall.Buys.Count == 0)
            visitor.Refuse("This shop has sold out");
    }

    void Show(Player visitor, Stall stall)
    {
        TakeStock(stall);
        // Sell entries come first, so the index alone tells the kinds apart below: with two sells
        // and one buy, 0 and 1 are for sale and 2 is wanted. A shop that is no longer open is
        // shown empty.
        List<StallEntry> entries = Shops.Open.Contains(stall) ? [.. stall.Sells, .. stall.Buys] : [];
        Props shop = Messages.List(entries.Select(entry => entry.Item));
        shop["shop"] = stall.Id;
        visitor.Send("PlyShopItems", shop.SetList("numItems", entries, (props, i, entry) =>
        {
            props[$"item_{i}sell"] = i < stall.Sells.Count;
            props[$"item_{i}Oid"] = OID.fromLong(entry.Item.Oid);
            props[$"item_{i}price"] = entry.Price;
            props[$"item_{i}Currency"] = stall.Currency;
        }));
    }

    void Trade(Player visitor, Props request)
    {
        if (Shops.Find(request) is not { } stall)
        {
            visitor.Refuse("That shop has closed");
            return;
        }
        if (stall.Owner == visitor)
        {
            visitor.RefuseWithCode("OwnerCantBuySell");
            return;
        }
        // Has to come before the search, or the visitor could buy what the owner no longer has.
        TakeStock(stall);
        if (stall.Sells.Find(entry => entry.Item.Oid == ItemOid(request, "ItemOid")) is { } sold)
            Buy(visitor, stall, sold);
        else if (stall.Buys.Find(entry => entry.Item.Template == request.Int("ItemId")) is { } wanted)
            Sell(visitor, stall, wanted, request.Int("ItemCount"));
        else
            visitor.Refuse(Gone);
    }

    bool HasRoom(Player player, Item item, int count) => Bags.HasRoomFor(player, [(item.Template, count)]);

    /// <summary>
    /// Spend takes the money as it answers, so it comes after the test for room. The price covers
    /// the whole stack and is not multiplied.
    /// </summary>
    void Buy(Player visitor, Stall stall, StallEntry entry)
    {
        if (!HasRoom(visitor, entry.Item, entry.Item.Count))
            visitor.RefuseWithCode("InventoryFull");
        else if (stall.IsToken)
            AskForTokens(visitor, stall, entry);
        else if (Purse.Spend(visitor, entry.Price))
            Deliver(visitor, stall, entry);
        else
            visitor.RefuseWithCode("NotEnoughCurrency");
    }

    void AskForTokens(Player visitor, Stall stall, StallEntry entry)
    {
        if (Wallets.AddressOf(visitor.Character) is null)
        {
            visitor.Refuse("Check the ownership of your wallet first");
            return;
        }
        // Nothing is reserved: the entry stays on sale until the payment arrives, and TakePayment
        // checks everything again.
        visitor.State<AwaitedPayments>().Add((stall, entry));
        visitor.Send("web3_shop_buy");
    }

    /// <summary>Tokens that buy nothing after all stay in their sender's balance on the chain.</summary>
    void TakePayment(ContractCall call)
    {
        if (call.Function != "addBalancePrivateShop" || World.Players.Find(IsSender) is not { } buyer)
            return;
        AwaitedPayments awaited = buyer.State<AwaitedPayments>();
        // A payment does not name its purchase, so the amount has to match exactly. If two
        // purchases of 15 tokens are awaited, the later one is taken.
        int paid = awaited.FindLastIndex(purchase => GameToken.FromWhole(purchase.Entry.Price) == call.Payment);
        if (paid < 0)
            return;
        (Stall stall, StallEntry entry) = awaited[paid];
        // Removed before the checks, so a purchase that fails cannot be matched by another
        // payment.
        awaited.RemoveAt(paid);
        buyer.Send("web3_shop_processing");
        TakeStock(stall);
        // Since the player was asked, the shop may have closed, the entry may have been sold or
        // withdrawn, and the buyer's bags may have filled up.
        if (!Shops.Open.Contains(stall) || !stall.Sells.Contains(entry) || !HasRoom(buyer, entry.Item, entry.Item.Count))
        {
            buyer.Refuse("The purchase has failed. Your tokens can be claimed back");
            buyer.Send("web3_shop_fail");
            return;
        }
        call.Account.ShopBalance -= call.Payment;
        Deliver(buyer, stall, entry);
        buyer.Send("web3_shop_success");

        bool IsSender(Player player) =>
            Wallets.AddressOf(player.Character) == call.Sender && Wallets.LedgerOf(player.Character) == call.Ledger;
    }

    void Deliver(Player buyer, Stall stall, StallEntry entry)
    {
        Bags.Give(buyer, entry.Item);
        PartWith(stall, entry, buyer.Name);
        Show(buyer, stall);
    }

    void Sell(Player visitor, Stall stall, StallEntry wanted, int count)
    {
        Belongings owned = Owned(visitor);
        // One unbound stack must cover the whole count: two stacks of five do not serve a sale of
        // eight.
        Place? stack = owned.BagPlaces.FirstOrDefault(place =>
            place.Item is { Bound: false } item && item.Template == wanted.Item.Template && item.Count >= count);
        if (stack is null)
        {
            visitor.RefuseWithCode("MissingItem", wanted.Item.Template);
            return;
        }
        // A count of zero or less passes the stack search and is stopped here. Acquire stands last
        // because it already changes the owner's bags and purse; the visitor's side follows only
        // if it succeeds.
        if (count < 1 || count > wanted.Item.Count || !Acquire(stall, wanted, stack.Item! with { Count = count }, visitor.Name))
        {
            visitor.Refuse("The shop cannot take that");
            return;
        }
        owned.Lift(stack, count);
        Purse.Earn(visitor, wanted.Price * count, stall.Currency);
        SendBags(visitor);
        Show(visitor, stall);
    }

    /// <summary>The owner's side of a sale.</summary>
    void PartWith(Stall stall, StallEntry entry, string buyer)
    {
        stall.Sells.Remove(entry);
        if (stall.Owner is not { } owner)
            return;
        // The stack is sure to be found because each path to here has just run TakeStock. Without
        // that, this would fail on null.
        Owned(owner).Lift(Owned(owner).InBags(entry.Item.Oid)!, entry.Item.Count);
        Purse.Earn(owner, stall.IsToken ? ShareOfTokens(owner, entry.Price) : entry.Price, stall.Currency);
        SendBags(owner);
        Talk.Inform(owner, $"{buyer} has bought {Describe(entry.Item)} from your shop.");
    }

    /// <summary>A purse holds only whole tokens, so the rest of one is kept for the next sale.</summary>
    static long ShareOfTokens(Player owner, long price)
    {
        OwnStalls own = owner.Saved<OwnStalls>();
        (long whole, own.TenthsOwed) = Math.DivRem(own.TenthsOwed + price * SellersTenths, 10);
        return whole;
    }

    /// <summary>The owner's side of a purchase. False, with nothing changed, without the room or the money for it.</summary>
    bool Acquire(Stall stall, StallEntry wanted, Item goods, string seller)
    {
        if (stall.Owner is { } owner)
        {
            // Room is tested first, since Spend would already have taken the money.
            if (!HasRoom(owner, goods, goods.Count) || !Purse.Spend(owner, wanted.Price * goods.Count, stall.Currency))
                return false;
            Bags.Give(owner, goods);
            Talk.Inform(owner, $"{seller} has sold {Describe(goods)} to your shop.");
        }
        // Applies to ownerless shops too. An entry that reaches zero is dropped, so a count stays
        // above zero while its entry is listed.
        wanted.Item.Count -= goods.Count;
        stall.Buys.RemoveAll(entry => entry.Item.Count == 0);
        return true;
    }

    /// <summary>A customer makes one deal, if any is fair.</summary>
    void SendCustomer(Stall stall)
    {
        TakeStock(stall);
        // Worth is reckoned in copper, so token prices are multiplied by 100 before they are
        // compared.
        int coin = stall.IsToken ? MarketRows.CopperForToken : 1;
        if (stall.Sells.Find(entry => entry.Price * coin <= WorthOf(entry)) is { } sold)
        {
            PartWith(stall, sold, "A customer");
        }
        else if (stall.Buys.FindAll(entry => entry.Price * entry.Item.Count * coin >= WorthOf(entry)) is { Count: > 0 } wanted)
        {
            // Acquire subtracts the goods' count from the entry's, so the goods must be a copy;
            // the same object would end up with a count of zero. Exists stops at the first entry
            // that succeeds, which keeps it to one deal.
            if (!wanted.Exists(entry => Acquire(stall, entry, entry.Item with { }, "A customer")))
                Complain(stall, "A customer has what your shop wants, but you lack the room or the money for it.");
        }
        else if (stall.Sells.Concat(stall.Buys).FirstOrDefault() is { } dear)
        {
            // In whole tokens, the most that a customer pays is rounded down, and the least that one takes is rounded up.
            (string limit, long worth) = stall.Sells.Contains(dear)
                ? ("pay more than", WorthOf(dear) / coin)
                : ("take less than", (WorthOf(dear) + coin - 1) / coin);
            // For goods worth 250 copper, a customer pays at most 2 tokens and takes at least 3.
            // Goods on sale worth less than 100 copper round down to 0, hence the other wording.
            string price = worth > 0 ? $"{limit} {Currencies.InWords(stall.Currency, worth)}" : "pay a single token";
            Complain(stall, $"A customer would not {price} for {Describe(dear.Item)}, and walks on.");
        }
    }

    /// <summary>
    /// For the entry's whole count, so a buy entry's price is multiplied by its count before it is
    /// compared with this.
    /// </summary>
    long WorthOf(StallEntry entry) => entry.Item.Count * Table.WorthOf(entry.Item);

    /// <summary>Once, until there is something else to say.</summary>
    static void Complain(Stall stall, string why)
    {
        // Customers come every 15 seconds, and the same words would be repeated each time. A deal
        // does not clear the complaint; only a different one replaces it.
        if (stall.Complaint == why)
            return;
        stall.Complaint = why;
        Talk.Inform(stall.Owner!, why);
    }

    string Describe(Item item) => item.Count > 1 ? $"{item.Count} {RowOf(item).Name}" : RowOf(item).Name;

    /// <summary>The purchases that a player has been asked to pay for, the latest last.</summary>
    sealed class AwaitedPayments : List<(Stall Stall, StallEntry Entry)>;
}
