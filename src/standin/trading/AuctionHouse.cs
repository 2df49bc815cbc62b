/*
 * Lets players trade with each other and with make-believe traders through one saved Market of
 * lots, each an offer or an order. Sell and Buy match standing lots through Shares, then list what
 * is left over; they check and charge before they trade, so a refusal costs nothing. Collect hands
 * out what finished lots hold. Two timers work beside the requests: SettleListings fills or
 * expires players' lots, and Restock replaces the traders' own. AuctionLists writes the replies,
 * and Browsing remembers what a player last looked at, to be sent anew.
 */
using System.Collections.Frozen;

namespace Vorlesk.StandIn;

/// <summary>The auction house, its auctioneer, and the make-believe players who trade there.</summary>
public sealed class AuctionHouse : ItemFeature
{
    public const string Auctioneer = "Maud";
    public const int MostResults = 40, MostListings = 10;

    /// <summary>A seller pays both when listing.</summary>
    public const long ListingFee = 2;

    /// <inheritdoc cref="ListingFee"/>
    public const float CommissionPerCent = 5;

    public const double SecondsToFill = 20, SecondsToExpire = 180;

    const double SecondsBetweenRestocks = 300;

    /// <summary>The make-believe players' lots in each group: a share of the worth, and a count up to a stack.</summary>
    static readonly (double Share, int Count, bool IsOrder)[] stock =
        [(1.25, 5, false), (1.5, 10, false), (2, 20, false), (0.75, 8, true), (0.5, 20, true)];

    /// <summary>What they bring when somebody orders it. Only players have anything else.</summary>
    static readonly FrozenSet<string> dealtIn = MarketRows.Traded.Select(Lot.GroupOf).ToFrozenSet();

    /// <summary>It is stocked when somebody first looks.</summary>
    public Market Market => World.Saved<Market>() is { LastId: > 0 } market ? market : Restock(World.Saved<Market>());

    /// <summary>
    /// Built anew at each use from the Market property, so the first player to look also causes the
    /// stocking.
    /// </summary>
    AuctionLists Lists => new(Market, Table, Messages);

    protected internal override void SetUp()
    {
        Define(MarketRows.Items);
        Conversations talk = World.Feature<Conversations>();
        talk.AddWindow("Auction", "Auction", "auction_house_start");
        talk.RoleOf(Auctioneer).Lines = ["Going once, going twice! Or would you rather keep a stall of your own?"];
        talk.RoleOf(Auctioneer).OtherActions.Insert(0, "Auction");
        OnExtension("auction.list", (player, _) => player.Send("AuctionList", AuctionLists.Terms));
        // The search is stored and answered in one step, because Buy sends the results again after
        // a purchase.
        OnExtension("auction.search", (player, search) => SendResults(player, player.State<Browsing>().Search = search));
        OnExtension("auction.getAuctionForGroup", SendBooks);
        OnExtension("auction.createSell", Sell);
        OnExtension("auction.buy", (player, request) => Buy(player, request, ordersTheRest: false));
        OnExtension("auction.order", (player, request) => Buy(player, request, ordersTheRest: true));
        OnExtension("auction.ownerList", (player, request) => SendOwn(player, ListNamedIn(request)));
        OnExtension("auction.takeAll", (player, request) => Collect(player, ListNamedIn(request)));
        OnExtension("auction.cancel", Cancel);
        World.Every(1, SettleListings);
        World.Every(SecondsBetweenRestocks, () => Restock(World.Saved<Market>()));
    }

    protected internal override void OnPopulate() =>
        World.Spawn(Creature.Villager(Auctioneer, "Auctioneer", ValleyPlaces.Auctioneer, looks: "Herbalist").Facing(270));

    /// <summary>
    /// Looks for a flag named like a LotState in lower case, such as "selling". If several are set,
    /// the one with the lowest value wins; if none is, the result is the enum's zero value.
    /// </summary>
    static LotState ListNamedIn(Props request) =>
        Enum.GetValues<LotState>().FirstOrDefault(list => request.Bool($"{list}".ToLowerInvariant()));

    /// <summary>How much each lot gives to a deal, in their order, until the count is reached.</summary>
    static List<(Lot Lot, int Count)> Shares(IEnumerable<Lot> lots, int count)
    {
        List<(Lot, int)> shares = [];
        // The condition reads count afresh before each lot while the body lowers it, so the walk
        // ends once the count is met. Lots of 5, 10 and 20 asked for 12 give 5 and 7. A count of 0
        // or less gives no shares, and too few lots give less than was asked, which callers find
        // by summing.
        foreach (Lot lot in lots.TakeWhile(_ => count > 0))
        {
            int share = Math.Min(count, lot.Item.Count);
            shares.Add((lot, share));
            count -= share;
        }
        return shares;
    }

    /// <summary>Gives the make-believe players back each of their lots that has been taken up.</summary>
    Market Restock(Market market)
    {
        // Group, price and side together identify a lot. Add returns false for a combination that
        // is already there, so a second run straight after the first lists nothing.
        HashSet<(string, long, bool)> standing = [.. market.Lots.Select(lot => (lot.Group, lot.Price, lot.IsOrder))];
        foreach (Item item in MarketRows.Traded.Where(item => Table.Find(item.Template) is not null))
        {
            foreach ((double share, int count, bool isOrder) in stock)
            {
                double worth = share * Table.WorthOf(item);
                // Offers are rounded up and orders down, so that rounding cannot bring the two
                // together. At a worth of 3, the share 1.25 is offered at 4 and the share 0.75 is
                // ordered at 2. At a worth of 1, both orders come to 0 and are left out below.
                long price = (long)(isOrder ? Math.Floor(worth) : Math.Ceiling(worth));
                Item lot = item with { Count = Math.Min(count, RowOf(item).StackLimit) };
                if (price > 0 && standing.Add((Lot.GroupOf(item), price, isOrder)))
                    market.List(Lot.MakeBeliever, lot, price, isOrder, World.WallClock);
            }
        }
        return market;
    }

    void SendResults(Player player, Props search) => player.Send("AuctionListUpdate", Lists.Results(search));

    void SendBooks(Player player, Props request)
    {
        // An item in the player's bags decides the group; the group named in the request counts
        // only when no such item is found.
        Item? carried = Owned(player).InBags(request.Long("itemOid"))?.Item;
        string group = carried is null ? request.String("groupId") : Lot.GroupOf(carried);
        player.Send("AuctionListForGorupUpdate", Lists.Books(group));
    }

    void SendOwn(Player player, LotState list)
    {
        // SettleListings sends this list again when it settles one of the player's lots.
        player.State<Browsing>().List = list;
        player.Send("AuctionOwnerListUpdate", Lists.Entries([.. Market.Of(player.Oid, list)]));
    }

    /// <summary>The price of one, in copper; 0 when it is not a price.</summary>
    long PriceIn(Props request)
    {
        // Keys are currency ids and values are amounts. One negative or too large amount, or one
        // currency that does not come down to copper, makes the whole price 0, which Sell and Buy
        // refuse because it is below 1. An empty set also sums to 0.
        Props coins = request.Get<Props>("buyout");
        var worth = coins.Keys.Select(id => Currencies.InBase(int.Parse(id), coins.Long(id))).ToList();
        bool isSound = coins.Keys.All(id => coins.Long(id) is >= 0 and <= int.MaxValue)
            && worth.TrueForAll(part => part.Currency == CurrencyTable.Copper);
        return isSound ? worth.Sum(part => part.Amount) : 0;
    }

    /// <summary>
    /// Only open lots count, so finished ones that wait to be collected take up no place. The
    /// refusal is sent from here, and callers need only return.
    /// </summary>
    bool MayList(Player player) =>
        Market.Lots.Count(lot => lot.Owner == player.Oid && lot.IsOpen) < MostListings
        || player.RefuseWithCode("AuctionOwnLimit");

    bool Charge(Player player, long amount) => Purse.Spend(player, amount) || player.RefuseWithCode("NotEnoughCurrency");

    void Sell(Player player, Props request)
    {
        int count = request.Int("item_count");
        long price = PriceIn(request);
        Belongings owned = Owned(player);
        Item? item = owned.InBags(ItemOid(request, "item_oid"))?.Item;
        string group = item is null ? "" : Lot.GroupOf(item);
        // Any unbound stack of the same group may be drawn on. False sorts before true, so the
        // stack that the player chose comes first.
        List<Place> stacks =
        [
            .. owned.BagPlaces.Where(place => place.Item is { Bound: false } stack && Lot.GroupOf(stack) == group)
                .OrderBy(place => place.Item != item),
        ];
        // The count may be spread over several stacks in the bags, but may not exceed the limit of
        // a single one.
        if (item is not { Bound: false } || !RowOf(item).Sellable || price < 1 || count < 1 || count > RowOf(item).StackLimit
            || count > stacks.Sum(place => place.Item!.Count))
        {
            player.RefuseWithCode("CannotSellItem");
            return;
        }
        // Orders that pay the asked price or more are served at once, and only the rest becomes a
        // lot: of 12 items with orders for 8, 4 are listed.
        var sales = Shares(Market.Orders(group).Where(order => order.Price >= price), count);
        int rest = count - sales.Sum(sale => sale.Count);
        // The commission covers the whole count, whether sold at once or listed, and is rounded
        // up. For 3 items at 50 copper, 5 per cent of 150 is 7.5, so 8 and the fee of 2 make 10.
        long commission = ListingFee + (long)Math.Ceiling(CommissionPerCent * (price * count) / 100.0);
        // Charge must come last, because it takes the money: a player at the limit would otherwise
        // pay for a listing that is then refused. A sale with no rest needs no free place.
        if ((rest > 0 && !MayList(player)) || !Charge(player, commission))
            return;
        if (rest > 0)
            Market.List(player.Oid, item with { Count = rest }, price, isOrder: false, World.WallClock);
        // Goes on until the amounts that Lift reports add up to the count. First would throw if
        // the stacks ran out, which the check of their sum above prevents.
        for (int left = count; left > 0;)
            left -= owned.Lift(stacks.First(place => place.Item is not null), left).Count;
        sales.ForEach(sale => Market.Trade(sale.Lot, player.Oid, sale.Count));
        SendBags(player);
        Report(player, item, rest > 0 ? "is on offer" : "is sold. Collect your money under Transactions, Sold");
    }

    void Buy(Player player, Props request, bool ordersTheRest)
    {
        string group = request.String("groupId");
        int count = request.Int("item_count");
        long price = PriceIn(request);
        // Any lot of the group shows what the item is, be it an offer or an order. A group without
        // a lot in the market can therefore be neither bought nor ordered.
        Item? item = Market.Lots.Find(lot => lot.Group == group)?.Item;
        var purchases = Shares(Market.Offers(group).Where(offer => offer.Price <= price), count);
        // A plain purchase drops what the offers cannot cover, while an order lists it. If nothing
        // is bought and nothing remains to be listed, the request is refused below.
        int rest = ordersTheRest ? count - purchases.Sum(purchase => purchase.Count) : 0;
        if (item is null || price < 1 || count < 1 || count > RowOf(item).StackLimit || purchases.Count + rest == 0)
        {
            player.Refuse("That is no longer on offer");
            return;
        }
        // Each offer is paid at its own price and the rest at the price bid, all in advance. For
        // 12 at 10 copper with 5 on offer at 8, that is 40 + 70 = 110.
        long cost = rest * price + purchases.Sum(purchase => purchase.Count * purchase.Lot.Price);
        if ((rest > 0 && !MayList(player)) || !Charge(player, cost))
            return;
        if (rest > 0)
            Market.List(player.Oid, item with { Count = rest }, price, isOrder: true, World.WallClock);
        purchases.ForEach(purchase => Market.Trade(purchase.Lot, player.Oid, purchase.Count));
        Report(player, item, rest > 0 ? "is on order" : "is yours. Collect it under Transactions, Bought");
        if (player.State<Browsing>().Search is { } search)
            SendResults(player, search);
    }

    /// <summary>What is cancelled waits among the expired, so that full bags lose nothing.</summary>
    void Cancel(Player player, Props request)
    {
        LotState list = request.Bool("selling") ? LotState.Selling : LotState.Buying;
        // The search is among the player's own lots, so the id of somebody else's finds nothing.
        // The list is sent again either way.
        if (Market.Of(player.Oid, list).FirstOrDefault(lot => lot.Id == request.Int("auctionId")) is { } cancelled)
        {
            cancelled.State = LotState.Expired;
            Report(player, cancelled.Item, "is withdrawn, and waits for you under Expired");
        }
        SendOwn(player, list);
    }

    void Collect(Player player, LotState list)
    {
        // Lots that hold money go first, as they need no room in the bags. The list is a copy,
        // which lets the loop remove lots from the market.
        List<Lot> finished = [.. Market.Of(player.Oid, list).Where(lot => !lot.IsOpen).OrderBy(lot => !lot.HoldsMoney)];
        if (finished.Count == 0)
            player.Refuse("There is nothing to take here");
        List<Lot> crowdedOut = [];
        foreach (Lot lot in finished)
        {
            // Room is checked anew for each lot, since the one before may have filled the bags. A
            // lot that does not fit stays in the market, and later ones still get their turn.
            if (!lot.HoldsMoney && !Bags.HasRoomFor(player, [(lot.Item.Template, lot.Item.Count)]))
            {
                crowdedOut.Add(lot);
                continue;
            }
            if (lot.HoldsMoney)
                Purse.Earn(player, lot.Total);
            else
                Bags.Give(player, lot.Item);
            Market.Lots.Remove(lot);
        }
        if (crowdedOut.Count > 0)
        {
            player.RefuseWithCode("InventoryFull");
            string names = string.Join(", ", crowdedOut.Select(lot => RowOf(lot.Item).Name).Distinct());
            Talk.Inform(player, $"Auction house: no room in your bags for {names}. It waits here for you.");
        }
        SendOwn(player, list);
    }

    /// <summary>The make-believe players take up what is fairly priced, and the rest runs out.</summary>
    void SettleListings()
    {
        // Read directly, because the Market property would stock an empty market, and this runs
        // every second whether or not anybody has looked.
        Market market = World.Saved<Market>();
        // FindAll returns a new list, so a trade may change the market's lots during the walk.
        foreach (Lot lot in market.Lots.FindAll(lot => lot is { IsOpen: true, Owner: not Lot.MakeBeliever }))
        {
            long worth = Table.WorthOf(lot.Item);
            // An order is fair at the worth or above, if the make-believe players deal in the
            // goods; an offer is fair at the worth or below. At a worth of 10, an offer at 10 is
            // sold after 20 seconds, and one at 11 expires after 180.
            bool isFair = lot.IsOrder ? lot.Price >= worth && dealtIn.Contains(lot.Group) : lot.Price <= worth;
            if ((World.WallClock - lot.ListedAt).TotalSeconds < (isFair ? SecondsToFill : SecondsToExpire))
                continue;
            if (isFair)
                market.Trade(lot, Lot.MakeBeliever, lot.Item.Count);
            else
                lot.State = LotState.Expired;
            // By now the lot is settled, whether its owner is here or not. Only the news needs a
            // player to go to.
            if (World.Find(lot.Owner) is not Player owner)
                continue;
            Report(owner, lot.Item, !isFair ? "has expired" : lot.IsOrder ? "has been bought for you" : "has been sold");
            if (owner.State<Browsing>().List is { } list)
                SendOwn(owner, list);
        }
    }

    void Report(Player player, Item item, string news) => Talk.Inform(player, $"Auction house: {RowOf(item).Name} {news}.");

    /// <summary>What the player asked for last, and so is sent again when it changes.</summary>
    sealed class Browsing
    {
        public Props? Search { get; set; }

        /// <summary>
        /// Null until one of the player's own lists has been sent, so that settling a lot does not
        /// send one unasked.
        /// </summary>
        public LotState? List { get; set; }
    }
}
