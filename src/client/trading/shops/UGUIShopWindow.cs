namespace Zuvan;

/// <summary>Another player's shop, page by page. The tabs are named for what the visitor does.</summary>
public sealed class UGUIShopWindow : ShopPagesWindow
{
    const int SellTab = 0, BuyTab = 1;
    const string OneAtATime = "Only one purchase at a time can be paid in tokens. Confirm this one again.";

    /// <summary>Their number is the size of a page.</summary>
    public List<UGUIMerchantItemEntry> entries = [];

    public Button prevButton = null!, nextButton = null!;
    public Label currentPageText = null!;
    public PurchaseCountPanel? purchaseCountPanel;

    /// <summary>Shows in place of an empty list.</summary>
    public SceneObject noEntriesNote = null!;

    int currentPage;

    /// <summary>The entries that the shop sells are shown.</summary>
    bool sellMode = true;

    /// <summary>The token purchase that is paid for once the server agrees to it.</summary>
    ShopItem? itemProcessing;

    static ZuvanPlayerShop Shops => ZuvanPlayerShop.Required;

    public void showBuy() => ShowList(shopSells: true);

    public void showSell() => ShowList(shopSells: false);

    public void ShowPrevPage() => ShowPage(currentPage - 1);

    public void ShowNextPage() => ShowPage(currentPage + 1);

    public void UpdatePlayerShop()
    {
        IReadOnlyList<ShopItem> listed = sellMode ? Shops.PlayerShopSellItems : Shops.PlayerShopBuyItems;
        int pages = Math.Max((listed.Count + entries.Count - 1) / entries.Count, 1);
        currentPage = Math.Clamp(currentPage, 0, pages - 1);
        foreach ((int i, UGUIMerchantItemEntry row) in entries.Index())
            row.UpdateShopItemData(listed.ElementAtOrDefault(currentPage * entries.Count + i), this);
        noEntriesNote.Active = listed.Count == 0;
        currentPageText.Text = pages > 1 ? $"{currentPage + 1} / {pages}" : "1/1";
        prevButton.Owner.Active = currentPage > 0;
        nextButton.Owner.Active = currentPage < pages - 1;
        purchaseCountPanel?.CancelPurchase();
    }

    /// <summary>Asks how many to sell to a buy entry.</summary>
    public void ShowPurchaseCountPanel(UGUIMerchantItemSlot slot, ShopItem entry)
    {
        Inventory inventory = Inventory.Required;
        purchaseCountPanel?.Open(
            inventory.GetItemByTemplateID(entry.itemID)?.name ?? "", new(entry.purchaseCurrency, entry.cost),
            count => PurchaseItemConfirmed(entry with { itemOID = null, sellCount = count }, accepted: count > 0),
            most: inventory.GetCountOfItem(entry.itemID));
    }

    /// <summary>Buys a whole entry, or sells to one. A token shop needs a wallet for both, but only a purchase is paid.</summary>
    public void PurchaseItemConfirmed(ShopItem entry, bool accepted)
    {
        if (!accepted)
            return;
        if (entry.purchaseCurrency != ShopItem.CoinCurrency)
        {
            if (!UGUIWeb3Operations.CheckWallet(needWalletConnected: true, UGUIWeb3Operations.CurrentChainId))
                return;
            if (entry.IsForSale)
            {
                // The server names no item when it agrees, so that must not be taken for an answer to another order.
                if (itemProcessing is not null && NetworkAPI.IsWaiting(ZuvanPlayerShop.BuyRequest))
                {
                    ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, OneAtATime);
                    return;
                }

                itemProcessing = Shops.AsItStands(entry);
            }
        }
        NetworkAPI.SendForPlayerOnce(ZuvanPlayerShop.BuyRequest,
            ("shop", entry.shop),
            ("ItemId", entry.IsForSale ? -1 : entry.itemID),
            ("ItemOid", entry.itemOID),
            ("ItemCount", entry.IsForSale ? -1 : entry.sellCount));
    }

    public void _HandleWeb3ShopBuy(Props props)
    {
        NetworkAPI.EndWait(ZuvanPlayerShop.BuyRequest);
        if (itemProcessing is not { } pending)
            return;
        itemProcessing = null;
        UGUIWeb3Operations.Instance?.AddBalancePrivateShop(pending.cost);
    }

    public void _HandleWeb3ShopProcessing(Props props) => PrivateShopPurchaseStatus.instance?.ResetCoroutine();

    /// <summary>The item's arrival is all the news there is.</summary>
    public void _HandleWeb3ShopSuccess(Props props)
    {
    }

    /// <summary>The tokens stay in the buyer's balance, from where they can be claimed back.</summary>
    public void _HandleWeb3ShopFail(Props props)
    {
    }

    protected override void OnStart()
    {
        this.ListenToServer("web3_shop_buy", _HandleWeb3ShopBuy);
        this.ListenToServer("web3_shop_processing", _HandleWeb3ShopProcessing);
        this.ListenToServer("web3_shop_success", _HandleWeb3ShopSuccess);
        this.ListenToServer("web3_shop_fail", _HandleWeb3ShopFail);
        this.Listen(ClientEvents.ShopUpdate, ShowShop);
        this.Listen(ClientEvents.CloseShop, Hide);
        this.Listen(ClientEvents.ItemIconUpdate, () =>
        {
            if (showing)
                UpdatePlayerShop();
        });
        Hide();
    }

    protected override void OnShow()
    {
        currentPage = 0;
        ZuvanEventSystem.DispatchEvent(ClientEvents.MerchantUiOpened);
        base.OnShow();
    }

    protected override void OnHide()
    {
        base.OnHide();
        purchaseCountPanel?.CancelPurchase();
        entries.ForEach(row => row.UpdateShopItemData(null, this));
    }

    void ShowShop()
    {
        bool isArrival = Shops.IsArrival;
        Shops.IsArrival = false;
        if (isArrival && !showing)
            Show();
        if (!showing)
            return;

        // After a deal, the buyer stays on the page that they have turned to, if anything is left on it.
        UpdatePlayerShop();
        if (isArrival || noEntriesNote.Active)
            ShowList(shopSells: Shops.PlayerShopBuyItems.Count == 0);
    }

    void ShowList(bool shopSells)
    {
        sellMode = shopSells;
        MarkTab(shopSells ? BuyTab : SellTab);
        ShowPage(0);
    }

    void ShowPage(int page)
    {
        currentPage = page;
        UpdatePlayerShop();
    }
}
