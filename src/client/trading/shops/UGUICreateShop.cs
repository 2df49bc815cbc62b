namespace Zuvan;

/// <summary>Where a player puts a shop together: a page of items to sell, a page of items to buy, and its name.</summary>
public sealed partial class UGUICreateShop : ShopPagesWindow
{
    const int SellTab = 0, BuyTab = 1;

    /// <summary>A row's place in its list is its entry's position.</summary>
    public List<UGUICreateShopEntity> sellEntries = [], buyEntries = [];

    public SceneObject sellPanel = null!, buyPanel = null!;
    public InputField messageInput = null!;

    /// <summary>Covers the button that opens the shop, while the place is not free.</summary>
    public SceneObject lockPanel = null!;

    /// <summary>For a window that lies in another's layout, and takes no room there while it is hidden.</summary>
    public UiRect? layoutElement;

    /// <summary>The priced entries, in the order in which they were priced.</summary>
    List<ShopItem> sellItems = [];

    /// <inheritdoc cref="sellItems"/>
    readonly List<ShopItem> buyItems = [];

    /// <summary>How many entries the shop may have, of both kinds together.</summary>
    int slots = 10;

    /// <summary>The shop is paid in the game token.</summary>
    bool isWeb3;

    public static UGUICreateShop? Instance => Singleton<UGUICreateShop>.Instance;

    public bool buyMode { get; private set; }

    protected override WindowTraits Traits => base.Traits | WindowTraits.OpensBags;

    int ShopCurrency => isWeb3 ? ShopItem.TokenCurrency : ShopItem.CoinCurrency;

    List<ShopItem> PageItems => buyMode ? buyItems : sellItems;

    List<UGUICreateShopEntity> PageRows => buyMode ? buyEntries : sellEntries;

    public void showSell() => ShowPage(buying: false);

    public void showBuy() => ShowPage(buying: true);

    public void LockCreate() => lockPanel.Active = true;

    public void UnlockCreate() => lockPanel.Active = false;

    public void ReadMore() => Links.Open(Deployment.Current.Links.TokenShops);

    public ShopItem? GetSellItemAtPos(int pos) => sellItems.Find(entry => entry.pos == pos);

    /// <summary>Drops a bag's icon on the first free row of the sell page, if there is one.</summary>
    public void OfferForSale(UGUIZuvanActivatable icon)
    {
        showSell();
        sellEntries.Find(row => row.Owner.Active && row.IsEmpty)?.itemSlot.SetActivatable(icon);
    }

    /// <summary>An item has left a row of the page that shows.</summary>
    public void ClearSlot(int pos, ZuvanInventoryItem? item)
    {
        if (item is null)
            return;
        if (selectItem?.pos == pos)
            ClosePriceDialog();
        PageItems.RemoveAll(entry => entry.pos == pos);
        PageRows.ElementAtOrDefault(pos)?.updateDisplay(null);
    }

    public void StartShop()
    {
        if (string.IsNullOrWhiteSpace(messageInput.Text))
        {
            Complain("You cannot open a shop without a name.");
            return;
        }
        if (selectItem is not null)
        {
            Complain("Set the price, or cancel it, before you open the shop.");
            return;
        }
        if (sellItems.Count + buyItems.Count == 0)
        {
            Complain("Shop cant be empty");
            return;
        }
        NetworkAPI.SendForPlayer("zv.START_SHOP", new Props { ["message"] = messageInput.Text }
            .SetList("sellNum", sellItems, WriteSellEntry)
            .SetList("buyNum", buyItems, WriteBuyEntry));
        Hide();
    }

    public void CancelShop()
    {
        NetworkAPI.SendForPlayer("zv.CANCEL_SHOP");
        Hide();
    }

    /// <summary>What was for sale the last time is offered again, if it is still in the bags.</summary>
    public void _HandleCreateShop(Props props)
    {
        isWeb3 = props.Bool("isWeb3");
        slots = props.Int("slots");
        cancelPrice();
        buyItems.Clear();
        sellItems = [.. sellItems.OrderBy(entry => entry.pos).Select(Renewed).OfType<ShopItem>().Take(slots)];
        if (sellItems.Count == 0)
            messageInput.Text = "";
        afterSaleObj.Active = isWeb3;
        ShowAnswer(isWeb3);
    }

    protected override void OnStart()
    {
        Singleton<UGUICreateShop>.Instance = this;
        titleBar?.closeFunction = CancelShop;
        foreach ((int pos, UGUICreateShopEntity row) in sellEntries.Index().Concat(buyEntries.Index()))
            row.AssignShop(this, pos);
        this.ListenToServer("start_player_shop", _HandleCreateShop);
        this.Listen(ClientEvents.InventoryUpdate, DropChanged);
        Hide();
    }

    protected override void OnShow()
    {
        base.OnShow();
        layoutElement?.IgnoreLayout = false;
        DistanceChecker.Instance?.Show();
        buyEntries.ForEach(row => row.updateDisplay(null));
        foreach ((int pos, UGUICreateShopEntity row) in sellEntries.Index())
            row.updateDisplay(GetSellItemAtPos(pos));
        showSell();
    }

    protected override void OnHide()
    {
        cancelPrice();
        foreach (UGUICreateShopEntity row in sellEntries.Concat(buyEntries))
            row.updateDisplay(null);
        DistanceChecker.Instance?.Hide();
        layoutElement?.IgnoreLayout = true;
        base.OnHide();
    }

    static void Complain(string text) => ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, text);

    static void WriteSellEntry(Props props, int i, ShopItem entry)
    {
        props[$"sitemOid{i}"] = entry.itemOID;
        props[$"sitemCurr{i}"] = entry.purchaseCurrency;
        props[$"sitemCost{i}"] = entry.cost;
    }

    static void WriteBuyEntry(Props props, int i, ShopItem entry)
    {
        props[$"bitemId{i}"] = entry.itemID;
        props[$"bitemCount{i}"] = entry.count;
        props[$"bitemCurr{i}"] = entry.purchaseCurrency;
        props[$"bitemCost{i}"] = entry.cost;
    }

    /// <summary>None for what is gone or has changed: a price holds in its own currency, for as many as it was set for.</summary>
    ShopItem? Renewed(ShopItem entry) =>
        entry.purchaseCurrency == ShopCurrency
        && Inventory.Required.GetInventoryItem(entry.itemOID) is { } item && item.count == entry.count
            ? entry with { item = item }
            : null;

    /// <summary>A stack that changes while the shop is set up would go whole at the price of what it was.</summary>
    void DropChanged()
    {
        if (!showing)
            return;
        if (selectItem is { IsForSale: true } unpriced)
            RenewUnpriced(unpriced);
        foreach (ShopItem changed in sellItems.FindAll(entry => Renewed(entry) is null))
        {
            sellItems.Remove(changed);
            sellEntries[changed.pos].updateDisplay(null);
            Complain($"{changed.item?.name} has changed, and needs a new price.");
        }
    }

    /// <summary>Every filled row shows, and one empty row for each slot that is free, so no more can be filled.</summary>
    void ShowPage(bool buying)
    {
        cancelPrice();
        buyMode = buying;
        buyPanel.Active = buying;
        sellPanel.Active = !buying;
        MarkTab(buying ? BuyTab : SellTab);
        int free = Math.Max(slots, 0) - sellItems.Count - buyItems.Count;
        foreach (UGUICreateShopEntity row in PageRows)
            row.Owner.Active = !row.IsEmpty || free-- > 0;
    }
}
