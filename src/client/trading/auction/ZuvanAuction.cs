namespace Zuvan;

/// <summary>The client's side of the auction house: its requests, the lists that come back, and the house's fees.</summary>
public sealed class ZuvanAuction : Component
{
    const string BuyRequest = "auction.buy", OrderRequest = "auction.order", SellRequest = "auction.createSell";
    const string CancelRequest = "auction.cancel", TakeRequest = "auction.takeAll", OwnListRequest = "auction.ownerList";

    Terms terms = new();

    public static ZuvanAuction? Instance => Singleton<ZuvanAuction>.Instance;

    /// <summary>The instance, for callers that cannot work without it.</summary>
    public static ZuvanAuction Required => Singleton<ZuvanAuction>.Required;

    /// <summary>The search results, by item group. All four tables keep the server's order.</summary>
    public OrderedDictionary<string, Auction> Auctions { get; } = [];

    public OrderedDictionary<int, Auction> OwnAuctions { get; } = [];

    /// <summary>All but those that are being cancelled.</summary>
    public IEnumerable<Auction> OwnAuctionsLeft =>
        OwnAuctions.Values.Where(static own => !NetworkAPI.IsWaiting(CancelRequest, own.id));

    /// <summary>The sale offers of the chosen item group, by price.</summary>
    public OrderedDictionary<long, AuctionCountPrice> AuctionsForGroupSell { get; } = [];

    /// <summary>The buy orders of the chosen item group, by price.</summary>
    public OrderedDictionary<long, AuctionCountPrice> AuctionsForGroupOrder { get; } = [];

    /// <summary>The currency of the commission. Only items that are priced in its group can be sold.</summary>
    public int GetCurrencyType => terms.currecnyType;

    /// <summary>The most results that a search gives.</summary>
    public int AuctionsLimit => terms.auctionsLimit;

    /// <summary>The most listings that the player may have. Only the server tests it.</summary>
    public int AuctionDisplayLimit => terms.createLmit;

    /// <summary>The commission for a sale. The server takes the share in single precision, so the client does too.</summary>
    public long CalcCost(long price) => (long)Math.Ceiling(terms.costStartPer * price / 100.0) + terms.costStartValue;

    public void GetAuctionList() => NetworkAPI.Send("auction.list");

    public void SearchAuction(AuctionSearch search) => NetworkAPI.Send("auction.search", search.ToProps());

    /// <summary>Asks for the order books of a group, or else of an item in the bags.</summary>
    public void GetAuctionsForGroup(string groupId, long itemOid) =>
        NetworkAPI.Send("auction.getAuctionForGroup", ("groupId", groupId), ("itemOid", itemOid));

    /// <param name="currencies">The price of one unit, coin by coin.</param>
    public void CreateAuction(
        ZuvanInventoryItem item, IReadOnlyDictionary<int, long> currencies, int count, string itemGroupId) =>
        NetworkAPI.SendOnce(SellRequest,
            ("startbid", 0),
            ("buyout", Buyout(currencies)),
            ("item_oid", item.itemId),
            ("item_count", count),
            ("itemgroup", itemGroupId),
            ("auctioneer_oid", new OID()));

    public void BuyAuction(string itemGroupId, IReadOnlyDictionary<int, long> currencies, int count) =>
        Bid(BuyRequest, itemGroupId, currencies, count);

    public void OrderAuction(string itemGroupId, IReadOnlyDictionary<int, long> currencies, int count) =>
        Bid(OrderRequest, itemGroupId, currencies, count);

    /// <summary>The list that comes is no answer to what is cancelled meanwhile.</summary>
    public void GetOwnAuctionList(OwnAuctionList list)
    {
        NetworkAPI.BeginWait(OwnListRequest, costs: false);
        NetworkAPI.Send(OwnListRequest, Flags(list));
    }

    public void TakeReward(OwnAuctionList list) => NetworkAPI.SendOnce(TakeRequest, Flags(list));

    public void CancelAuction(Auction auction, bool selling, bool buying)
    {
        if (NetworkAPI.TryBeginWait(CancelRequest, auction.id))
            NetworkAPI.Send(CancelRequest, ("auctionId", auction.id), ("selling", selling), ("buying", buying));
    }

    public void HandleAuctionList(Props props)
    {
        Auctions.Clear();
        Guarded(() => terms.Read(props, withLimits: true));
        ZuvanEventSystem.DispatchEvent(ClientEvents.AuctionOpen);
    }

    public void HandleAuctionListUpdate(Props props)
    {
        Auctions.Clear();
        List<(MessageRow Row, ItemRecord Item)> entries = [];
        Guarded(() =>
        {
            terms.Read(props, withLimits: true);
            entries = EntriesIn(props);
        });
        entries.HandleEach(entry => AddResult(entry.Row, entry.Item));
        ZuvanEventSystem.DispatchEvent(ClientEvents.AuctionListUpdate);
    }

    public void HandleAuctionOwnerListUpdate(Props props)
    {
        NetworkAPI.EndWait(OwnListRequest, CancelRequest);
        OwnAuctions.Clear();
        bool isWhole = Guarded(() =>
        {
            terms.Read(props, withLimits: false);
            EntriesIn(props).HandleEach(entry => AddOwn(entry.Row, entry.Item));
        });

        // Of an empty list, whoever presses twice would hear that there is nothing to take.
        if (OwnAuctions.Count > 0)
            NetworkAPI.EndAllWaits(TakeRequest);
        if (isWhole)
            ZuvanEventSystem.DispatchEvent(ClientEvents.AuctionOwnListUpdate);
    }

    public void HandleAuctionListForGroupUpdate(Props props)
    {
        ClearBooks();
        bool isWhole = Guarded(() =>
        {
            terms.Read(props, withLimits: false);
            ReadBook(props.Rows("numItemsSell", "auctionSell_#*"), AuctionsForGroupSell);
            ReadBook(props.Rows("numItemsOrder", "auctionOrder_#*"), AuctionsForGroupOrder);
        });
        if (isWhole)
            ZuvanEventSystem.DispatchEvent(ClientEvents.AuctionListForGroupUpdate);
    }

    public void ClearBooks()
    {
        AuctionsForGroupSell.Clear();
        AuctionsForGroupOrder.Clear();
    }

    public void ClearTables()
    {
        Auctions.Clear();
        OwnAuctions.Clear();
        ClearBooks();
    }

    protected override void OnStart()
    {
        if (!Singleton<ZuvanAuction>.Claim(this))
            return;
        this.ListenToServer("AuctionList", HandleAuctionList);
        this.ListenToServer("AuctionListUpdate", HandleAuctionListUpdate);
        this.ListenToServer("AuctionListForGorupUpdate", HandleAuctionListForGroupUpdate);
        this.ListenToServer("AuctionOwnerListUpdate", HandleAuctionOwnerListUpdate);
        this.Listen(ClientEvents.InventoryUpdate, () => NetworkAPI.EndWait(SellRequest));
        this.Listen(ClientEvents.CurrencyUpdate, () => NetworkAPI.EndWait(BuyRequest, OrderRequest));
        this.ListenForLeavingWorld(() =>
        {
            ClearTables();
            terms = new();
        });
    }

    static bool Guarded(Action read) => MessageGuard.Run(MessageGuard.WithTrace("Auction: "), read);

    static Props Buyout(IReadOnlyDictionary<int, long> currencies) =>
        new(currencies.Select(coin => KeyValuePair.Create<string, object?>($"{coin.Key}", coin.Value)));

    static Props Flags(OwnAuctionList list) => new()
    {
        ["buying"] = list == OwnAuctionList.Buying,
        ["selling"] = list == OwnAuctionList.Selling,
        ["bought"] = list == OwnAuctionList.Bought,
        ["sold"] = list == OwnAuctionList.Sold,
        ["expired"] = list == OwnAuctionList.Expired,
    };

    static void Bid(string subtype, string groupId, IReadOnlyDictionary<int, long> currencies, int count) => NetworkAPI.SendOnce(
        subtype,
        ("startbid", 0),
        ("buyout", Buyout(currencies)),
        ("groupId", groupId),
        ("item_count", count),
        ("auctioneer_oid", new OID()));

    static List<(MessageRow Row, ItemRecord Item)> EntriesIn(Props props) =>
        [.. props.Rows("numItems", "auction_#*").Zip(ItemRecord.AllIn(props))];

    /// <summary>What both kinds of list have. The date must be there, though nothing shows it.</summary>
    static Auction ReadEntry(MessageRow row, ItemRecord record)
    {
        _ = row["ExpirateDate"];
        ZuvanInventoryItem item = record.NewItem();
        record.ReadAuctioned(item);
        return new() { item = item, currency = row.Int("Currency") };
    }

    static void ReadBook(List<MessageRow> rows, OrderedDictionary<long, AuctionCountPrice> book) =>
        rows.HandleEach(row => book.Add(row.Long("Price"), new(row.Long("Price"), row.Int("Count"), row.Int("Currency"))));

    void AddResult(MessageRow row, ItemRecord record)
    {
        Auction result = ReadEntry(row, record);
        result.id = row.Int("Id", 0);
        result.groupId = row.String("GroupId", "");
        Guarded(() => result.buyout = row.Long("Buyout"));
        result.countSell = row.Int("CountsSell");
        result.countOrder = row.Int("CountsOrder");
        Auctions.Add(result.groupId, result);
    }

    void AddOwn(MessageRow row, ItemRecord record)
    {
        Auction own = ReadEntry(row, record);
        own.id = row.Int("Id");
        own.buyout = row.Long("Buyout");
        own.mode = row.Int("Mode");
        OwnAuctions.Add(own.id, own);
    }

    /// <summary>The house's fees and limits, which every reply repeats.</summary>
    sealed class Terms
    {
        public int currecnyType = 3, createLmit = 10, auctionsLimit = 100;

        /// <summary>The fixed parts of the fees for listing and for concluding.</summary>
        public long costStartValue, costEndValue;

        /// <summary>Their parts in per cent.</summary>
        public float costStartPer, costEndPer;

        public void Read(Props props, bool withLimits)
        {
            costStartValue = props.Long("sPriceVal");
            costStartPer = props.Float("SPricePerc");
            costEndValue = props.Long("cPriceVal");
            costEndPer = props.Float("cPricePerc");
            currecnyType = props.Int("currency");
            if (!withLimits)
                return;
            auctionsLimit = props.Int("auctionLimit");
            createLmit = props.Int("auctionOwnLimit");
        }
    }
}

/// <summary>The five lists of the player's own business.</summary>
public enum OwnAuctionList
{
    Buying,
    Selling,
    Bought,
    Sold,
    Expired,
}
