namespace Zuvan;

/// <summary>A merchant's goods, page by page. While it shows, a right click in the bags offers the item for sale.</summary>
public sealed class UGUIMerchantFrame : ZuvanWindow
{
    /// <summary>Their number is the size of a page.</summary>
    public List<UGUIMerchantItemEntry> entries = [];

    public Button prevButton = null!, nextButton = null!;
    public Label currentPageText = null!;
    public PurchaseCountPanel? purchaseCountPanel;

    /// <summary>Is on only while the window shows.</summary>
    public SceneObject panel = null!;

    /// <summary>For a window that lies in another's layout, and takes no room there while it is hidden.</summary>
    public UiRect? layoutElement;

    int currentPage;

    /// <summary>The merchant whose goods were last announced.</summary>
    OID? NpcId;

    protected override WindowTraits Traits => WindowTraits.Usual | WindowTraits.CoversActionBar;

    static NpcInteraction Talk => NpcInteraction.Required;

    int PageCount => (Talk.MerchantItems.Count + entries.Count - 1) / entries.Count;

    public void UpdateMerchantFrame()
    {
        int pages = PageCount;
        currentPage = Math.Max(Math.Min(currentPage, pages - 1), 0);
        foreach ((int i, UGUIMerchantItemEntry row) in entries.Index())
            row.UpdateMerchantItemData(Talk.GetMerchantItem(currentPage * entries.Count + i), this);
        currentPageText.Text = pages > 1 ? $"{currentPage + 1} / {pages}" : "";
        prevButton.Owner.Active = currentPage > 0;
        nextButton.Owner.Active = currentPage + 1 < pages;
        purchaseCountPanel?.CancelPurchase();
    }

    public void CleanSlots() => entries.ForEach(row => row.itemSlot.ClearChildSlot());

    public void ShowPrevPage() => ShowPage(currentPage - 1);

    public void ShowNextPage() => ShowPage(currentPage + 1);

    public void SellItemToMerchant(UGUIZuvanActivatable icon)
    {
        if (icon.Item is { } item)
            Talk.SellItemToMerchant(item, 0);
    }

    /// <summary>False when the window has no such panel.</summary>
    public bool ShowPurchaseCountPanel(UGUIMerchantItemSlot slot, MerchantItem offer)
    {
        purchaseCountPanel?.Open(
            slot.UguiActivatable?.Item?.name ?? "", new(offer.purchaseCurrency, offer.cost),
            count => Talk.PurchaseItemConfirmed(offer.Purchase(count), true));
        return purchaseCountPanel is not null;
    }

    protected override void OnCreate()
    {
        this.Listen(ClientEvents.MerchantUpdate, ShowGoods);
        this.Listen(ClientEvents.ItemIconUpdate, () =>
        {
            if (showing)
                UpdateMerchantFrame();
        });
        this.Listen(ClientEvents.CloseNpcDialogue, () =>
        {
            // Hiding withdraws questions, and the one that shows may be about a repair.
            if (showing)
                Hide();
            NpcId = null;
        });
        Hide();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();

        // The player trades only with whom they are talking to, which may be another villager by now.
        if (showing && Talk.NpcId != NpcId)
            Hide();
    }

    protected override void OnShow()
    {
        currentPage = 0;
        TakeBagClicks(SellItemToMerchant);
        titleBar?.SetPanelTitle(Talk.Npc?.Name ?? "");
        ZuvanEventSystem.DispatchEvent(ClientEvents.MerchantUiOpened);
        panel.Active = true;
        layoutElement?.IgnoreLayout = false;
    }

    protected override void OnHide()
    {
        panel.Active = false;
        purchaseCountPanel?.CancelPurchase();
        entries.ForEach(row => row.itemSlot.WithdrawQuestion());
        NpcInteraction.Instance?.WithdrawQuestion();
        CleanSlots();
        layoutElement?.IgnoreLayout = true;
    }

    void ShowPage(int page)
    {
        currentPage = page;
        UpdateMerchantFrame();
    }

    void ShowGoods(string[] arguments)
    {
        OID? merchant = OID.NumberIn(arguments.FirstOrDefault()) is { } named ? OID.fromLong(named) : NpcId;

        // Another merchant gets the window afresh, with their own name over it.
        if ((!showing || merchant != NpcId) && !ShowAnswer(merchant))
            return;
        NpcId = merchant;
        UpdateMerchantFrame();
    }
}
