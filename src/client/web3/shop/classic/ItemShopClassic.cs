using Dornwix;

namespace Zuvan;

/// <summary>
/// The item shop's classic tab, which sells the back end's catalogues. This part is what the player owns: the coins, and the
/// bought items that wait to be claimed into the mailbox.
/// </summary>
public sealed partial class ItemShopClassic : Component
{
    /// <summary>The back end's code for the shop's coins.</summary>
    public const string Coins = "DC";

    /// <summary>What was bought from this older catalogue is not listed.</summary>
    const string RetiredShop = "Item Shop";

    /// <summary>The game server has moved a claimed item by then.</summary>
    const float TransferSeconds = 2;

    public Label karma_balance_display = null!;
    public SceneObject loading_balance = null!, purchasedItemContent = null!, nothingPurchased = null!;
    public PurchasedItemPrefab purchased_item_prefab = null!;
    public SimpleCarousel simpleCarousel = null!;
    public SceneObject transferItemPanel = null!, transferItemSuccess = null!;

    /// <summary>From a claim until any new mail comes.</summary>
    public bool transferring;

    /// <summary>
    /// The items that have been claimed, each with the first request for the inventory that can tell whether it has gone.
    /// </summary>
    readonly Dictionary<int, int> claimed = [];

    /// <summary>Counts the requests, so that only the answer to the latest is taken.</summary>
    int inventoryRequests;

    /// <summary>The inventory may have changed since it was last read.</summary>
    bool isBehind;

    public static ItemShopClassic? instance => Singleton<ItemShopClassic>.Instance;

    public void GetUserInventory()
    {
        if (!GameServices.IsSignedIn)
            return;
        isBehind = false;
        int request = ++inventoryRequests;
        GameServices.GetUserInventory(
            inventory =>
            {
                if (request == inventoryRequests && this.Alive)
                    ShowInventory(inventory);
            },
            error =>
            {
                isBehind = true;
                LogFailure(error);
            });
    }

    /// <summary>While the shop is closed, this only leaves a note for its next opening.</summary>
    public void ForceRefresh()
    {
        isBehind = true;
        if (ItemShopManager.instance is not { showing: true })
            return;
        GetItemCatalog();
        GetUserInventory();
    }

    /// <summary>Reads what may have changed while this tab was out of sight, and what the back end failed to answer.</summary>
    public void CatchUp()
    {
        if (isCatalogMissing)
            GetItemCatalog();
        if (isBehind)
            GetUserInventory();
    }

    /// <summary>The product's tile may be another than the one that was pressed, or there may be none.</summary>
    public void FinishPurchase(string itemId, bool success)
    {
        foreach (CatalogItemPrefab tile in catalogItemsContent.GetAllInChildren<CatalogItemPrefab>())
        {
            if (tile.item.ItemId == itemId)
                tile.FinishTransaction(success);
        }

        GetUserInventory();
    }

    public void ClaimItem(int itemId)
    {
        if (!claimed.TryAdd(itemId, int.MaxValue))
        {
            // The back end may have failed to say whether it has gone.
            CatchUp();
            return;
        }

        NetworkAPI.SendForPlayer(UGUIWeb3Operations.StateRequest, ("claimItemShop", true), ("itemId", itemId));
        StartRoutine(TransferItem(itemId));
    }

    public void NewMail()
    {
        if (!transferring)
            return;
        transferring = false;
        transferItemPanel.Active = false;
        transferItemSuccess.Active = true;
    }

    public void HideTransferPanels() => transferItemPanel.Active = transferItemSuccess.Active = false;

    public void OpenMailBox()
    {
        HideTransferPanels();
        ItemShopManager.instance?.Hide();
        ZuvanEventSystem.DispatchEvent(ClientEvents.MailboxOpen, "");
    }

    public void RedeemCoupon() => GameServices.RedeemCoupon("", null, LogFailure);

    protected override void OnStart()
    {
        this.WhenPlayerArrives(player => this.Watch(player, UGUIWeb3Inventory.ReloadProperty, ForceRefresh));
        Singleton<ItemShopClassic>.Instance = this;
        GetItemCatalog();
        GetUserInventory();
    }

    static void LogFailure(ServiceError error) => Log.Error($"Got error retrieving user data:\n{error.Report}");

    void ShowInventory(UserInventoryResult inventory)
    {
        foreach (int itemId in claimed.Keys.Where(id => claimed[id] <= inventoryRequests).ToList())
            claimed.Remove(itemId);

        if (inventory.VirtualCurrency?.TryGetValue(Coins, out int balance) == true)
        {
            Log.Info($"User DC balance: {balance}");
            karma_balance_display.Text = $"{balance:n0}";
            loading_balance.Active = false;
        }
        else
        {
            Log.Info("User does not have any DC balance.");
        }

        purchasedItemContent.DestroyChildrenNow();
        foreach (ItemInstance? item in inventory.Inventory ?? [])
        {
            if (item is { BundleContents: null, CatalogVersion: not RetiredShop })
                purchased_item_prefab.Clone(purchasedItemContent).SetData(item);
        }

        nothingPurchased.Active = purchasedItemContent.Children.Count == 0;
        simpleCarousel.InitializePositions();
    }

    IEnumerator<Wait> TransferItem(int itemId)
    {
        Log.Info("TransferItem from ItemShop");
        transferring = true;
        transferItemPanel.Active = true;
        transferItemSuccess.Active = false;
        yield return Wait.RealSeconds(TransferSeconds);
        claimed[itemId] = inventoryRequests + 1;
        GetUserInventory();
    }
}
