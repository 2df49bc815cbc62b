namespace Zuvan;

/// <summary>What the server has said of players' shops: which are the player's own, and what the visited one deals in.</summary>
public sealed class ZuvanPlayerShop : Component
{
    public const string VisitRequest = "inventory.openPlayerShop", BuyRequest = "zv.PLAYER_SHOP_BUY";

    public string closeShopConfirmMessage = "Are you sure you want to close the store";

    readonly OrderedDictionary<OID, string> shoplist = [];
    readonly List<ShopItem> plyShopSellItems = [], plyShopBuyItems = [];

    public static ZuvanPlayerShop? Instance => Singleton<ZuvanPlayerShop>.Instance;

    /// <summary>The instance, for callers that cannot work without it.</summary>
    public static ZuvanPlayerShop Required => Singleton<ZuvanPlayerShop>.Required;

    /// <summary>The names of the player's own shops.</summary>
    public IReadOnlyDictionary<OID, string> ShopList => shoplist;

    public IReadOnlyList<ShopItem> PlayerShopSellItems => plyShopSellItems;

    public IReadOnlyList<ShopItem> PlayerShopBuyItems => plyShopBuyItems;

    /// <summary>The shop that was visited last.</summary>
    public OID? Shop { get; private set; }

    /// <summary>The shop that the player has come to, until it has sent its goods.</summary>
    public object? Awaited { get; set; }

    /// <summary>
    /// The player has come to a shop, and its window has yet to show the goods. They also come after a deal there, however long
    /// that has taken.
    /// </summary>
    public bool IsArrival { get; set; }

    public string CloseShopConfirmMessage => closeShopConfirmMessage;

    public ShopItem? GetSellItem(int itemPos) => plyShopSellItems.ElementAtOrDefault(itemPos);

    public ShopItem? GetBuyItem(int itemPos) => plyShopBuyItems.ElementAtOrDefault(itemPos);

    /// <summary>The entry as its shop listed it last, which makes new ones each time; itself if it is no longer listed.</summary>
    public ShopItem AsItStands(ShopItem entry) => plyShopSellItems.Concat(plyShopBuyItems).FirstOrDefault(listed =>
        (listed.shop, listed.itemOID, listed.itemID) == (entry.shop, entry.itemOID, entry.itemID)) ?? entry;

    public void CloseShopConfirmed(OID? shop, bool accepted)
    {
        if (accepted)
            NetworkAPI.SendForPlayer("zv.STOP_SHOP", ("shop", shop));
    }

    public void _HandleShops(Props props)
    {
        shoplist.Clear();
        props.Rows("num", "s*#").HandleEach(row =>
        {
            OID id = row.Oid("Oid");
            string message = row.String("Msg");
            ZuvanLogger.LogDebugMessage($"Shop List add msg={message} id={id}");
            shoplist.Add(id, message);
        });
        ZuvanEventSystem.DispatchEvent(ClientEvents.ShopListUpdate);
    }

    public void _HandlePlyShopItems(Props props)
    {
        OID? shop = OID.fromLong(props.Long("shop"));
        bool isAwaited = Equals(shop, Awaited);

        // What is paid in tokens may be delivered once the buyer has gone on to another shop.
        if (!isAwaited && Shop is not null && Shop != shop)
            return;
        IsArrival |= isAwaited || Shop is null;
        if (isAwaited)
            Awaited = null;
        ForgetVisit();
        Shop = shop;
        NetworkAPI.EndWait(VisitRequest, BuyRequest);
        if (props.TryGet("numItems", out int entries) && entries == 0)
        {
            IsArrival = false;
            ZuvanEventSystem.DispatchEvent(ClientEvents.CloseShop);
            return;
        }
        MessageGuard.Run(MessageGuard.WithTrace("PlyShopItems: "), () => props.Rows("numItems", "item_#*").HandleEach(AddEntry));
        AskForMissingIcons();
        ZuvanEventSystem.DispatchEvent(ClientEvents.ShopUpdate);
    }

    protected override void OnStart()
    {
        if (!Singleton<ZuvanPlayerShop>.Claim(this))
            return;
        this.ListenToServer("list_player_shop", _HandleShops);
        this.ListenToServer("PlyShopItems", _HandlePlyShopItems);
        this.ListenForLeavingWorld(() =>
        {
            shoplist.Clear();
            ForgetVisit();
            Awaited = null;
        });
    }

    void ForgetVisit()
    {
        plyShopSellItems.Clear();
        plyShopBuyItems.Clear();
        Shop = null;
    }

    void AddEntry(MessageRow row)
    {
        bool isSold = row.Bool("sell");
        var record = new ItemRecord(row);
        ZuvanInventoryItem item = record.NewItem();
        var entry = new ShopItem
        {
            shop = Shop,
            item = item,
            count = row.Int("Count"),
            cost = row.Long("price"),
            purchaseCurrency = row.Int("Currency"),
        };
        if (isSold)
        {
            record.ReadInShop(item);
            ZuvanLogger.LogDebugMessage($"Got item: {item.name}");
            entry.itemOID = row["Oid"] is null ? null : row.Oid("Oid");
        }
        else
        {
            entry.itemID = record.TemplateId;
            item.count = entry.sellCount = entry.count;
        }
        record.ReadOptional(item);
        item.isProcessing = row.Bool("processing", item.isProcessing);
        (isSold ? plyShopSellItems : plyShopBuyItems).Add(entry);
    }

    void AskForMissingIcons()
    {
        IEnumerable<ZuvanInventoryItem> missing = plyShopSellItems.Select(entry => entry.item!).Where(item => item.Icon is null);
        ZuvanPrefabManager.Required.AskForItemIcons([.. missing.Select(item => item.templateId)]);
    }
}
