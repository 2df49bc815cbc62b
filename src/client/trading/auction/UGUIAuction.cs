namespace Zuvan;

/// <summary>The auction house: a tab to search and buy, one to sell from the bags, and one for the player's business.</summary>
public sealed partial class UGUIAuction : ZuvanWindow, IPressWatcher
{
    /// <summary>Each is seen only while its tab is open.</summary>
    public Image buyMenuButton = null!, sellMenuButton = null!, transactionsMenuButton = null!;

    public Label buyMenuButtonText = null!, sellMenuButtonText = null!, transactionsMenuButtonText = null!;
    public Color defaultTopMenuColor = Color.White, selectedTopMenuColor = new(0, 1, 0, 1);
    public SceneObject buyPanel = null!, inventoryPanel = null!, transactionsPanel = null!;
    public RowPool<UGUIAuctionSlot> inventoryList = null!;

    /// <summary>Shows in place of an empty list.</summary>
    public SceneObject noInventoryNote = null!;

    /// <summary>Keeps the price's header on the sell tab.</summary>
    public bool showPriceSellItem;

    Tab tab = Tab.Buy;

    enum Tab
    {
        Buy,
        Sell,
        Transactions,
    }

    static ZuvanAuction House => ZuvanAuction.Required;

    /// <summary>Opens the window as the server's answer, which asks for no further one.</summary>
    public void OnlyShow()
    {
        SetShowing(true, without: WindowTraits.Listed);
        ShowAuctionList();
    }

    public void ShowSellList()
    {
        OpenTab(Tab.Sell);
        ShowSearchControls(false);
        ListBags();
    }

    protected override void OnCreate()
    {
        this.Listen(ClientEvents.AuctionOpen, () =>
        {
            // The answer to the window's own request may come after the player has gone to another tab.
            if (!HasJustClosed && (!showing || tab == Tab.Buy))
                OnlyShow();
        });
        this.Listen(ClientEvents.AuctionListUpdate, ShowResults);
        this.Listen(ClientEvents.AuctionListForGroupUpdate, () =>
        {
            Confirm.TakeTerms();
            ShowBooks();
        });
        this.Listen(ClientEvents.AuctionOwnListUpdate, ShowOwnAuctions);
        this.Listen(ClientEvents.InventoryUpdate, () =>
        {
            if (!showing || tab != Tab.Sell)
                return;
            ListBags();
            FollowSoldItem();
        });
        PrepareSearch();
        Hide();
    }

    protected override void OnShow()
    {
        House.GetAuctionList();
        ShowAuctionList();
    }

    protected override void OnHide()
    {
        closeSell();
        this.WithdrawQuestion();
        ZuvanAuction.Instance?.ClearTables();
    }

    /// <summary>One line for each group of stackable items in the bags, and one for each item that does not stack.</summary>
    static IEnumerable<Auction> SellableItems()
    {
        Inventory inventory = Inventory.Required;
        int currencyGroup = inventory.GetCurrencyGroup(House.GetCurrencyType);
        IEnumerable<ZuvanInventoryItem> carried = inventory.bags.OrderBy(bag => bag.Key)
            .SelectMany(bag => bag.Value.items.OrderBy(slot => slot.Key), (_, slot) => slot.Value)
            .Where(item => item is { isBound: false, auctionHouse: true })
            .Where(item => inventory.GetCurrencyGroup(item.currencyType) == currencyGroup);
        HashSet<string> listed = [];
        foreach (ZuvanInventoryItem item in carried)
        {
            bool stacks = item.stackLimit > 1;
            string group = Auction.GroupOf(item);
            if (stacks && !listed.Add(group))
                continue;
            CurrencyAmount cost = Sums.InBase(item.currencyType, item.cost);
            yield return new()
            {
                item = item,
                count = stacks ? inventory.GetCountOfItem(item.templateId) : 0,
                groupId = stacks ? group : "",
                buyout = cost.Amount,
                currency = cost.Id,
            };
        }
    }

    void ListBags()
    {
        inventoryList.Show(SellableItems(), (row, line) => row.SetDetale(selectItem, line, flag: true));
        noInventoryNote.Active = inventoryList.Count == 0;
    }

    void OpenTab(Tab opened)
    {
        closeSell();
        tab = opened;
        Mark(Tab.Buy, buyPanel, buyMenuButton, buyMenuButtonText);
        Mark(Tab.Sell, inventoryPanel, sellMenuButton, sellMenuButtonText);
        Mark(Tab.Transactions, transactionsPanel, transactionsMenuButton, transactionsMenuButtonText);

        void Mark(Tab marked, SceneObject page, Image button, Label text)
        {
            page.Active = marked == opened;
            button.Color = button.Color.WithAlpha(marked == opened ? 1 : 0);
            text.Color = marked == opened ? selectedTopMenuColor : defaultTopMenuColor;
        }
    }
}
