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
    public const float TransferSeconds = 2;

    public Label karma_balance_display = null!;
    public SceneObject loading_balance = null!, purchasedItemContent = null!, nothingPurchased = null!;
    public PurchasedItemPrefab purchased_item_prefab = null!;
    public SimpleCarousel simpleCarousel = null!;
    public SceneObject transferItemPanel = null!, transferItemSuccess = null!;

    /// <summary>From a claim until any new mail comes.</summary>
    public bool transferring;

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
        float asked = Clock.Real;
        GameServices.GetUserInventory(
            inventory =>
            {
                if (request == inventoryRequests && this.Alive)
                    ShowInventory(inventory, asked);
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
        NetworkAPI.SendForPlayer(UGUIWeb3Operations.StateRequest, ("claimItemShop", true), ("itemId", itemId));
        StartRoutine(TransferItem());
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

    void ShowInventory(UserInventoryResult inventory, float asked)
    {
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

        ListPurchases(
            [.. (inventory.Inventory ?? []).OfType<ItemInstance>()
                .Where(item => item is { BundleContents: null, CatalogVersion: not RetiredShop })],
            asked);
    }

    /// <summary>
    /// What is claimed keeps its tile until it must have gone, so that nothing moves under a player who claims one after another.
    /// </summary>
    void ListPurchases(List<ItemInstance> purchases, float asked)
    {
        // Of equal purchases, the claimed one is the first to go.
        foreach (PurchasedItemPrefab tile in
            purchasedItemContent.GetAllInChildren<PurchasedItemPrefab>().OrderBy(tile => tile.loading.Active))
        {
            bool isTold = asked >= tile.toldAt;
            tile.loading.Active &= !isTold;
            int listed = purchases.FindIndex(item => item.ItemId == tile.item.ItemId);
            if (listed >= 0)
            {
                tile.SetData(purchases[listed]);
                purchases.RemoveAt(listed);
            }
            else if (isTold)
            {
                tile.Owner.DestroyNow();
            }
        }

        purchases.ForEach(item => purchased_item_prefab.Clone(purchasedItemContent).SetData(item));
        nothingPurchased.Active = purchasedItemContent.Children.Count == 0;
        simpleCarousel.InitializePositions();
    }

    IEnumerator<Wait> TransferItem()
    {
        Log.Info("TransferItem from ItemShop");
        transferring = true;
        transferItemPanel.Active = true;
        transferItemSuccess.Active = false;
        float toldAt = Clock.Real + TransferSeconds;
        yield return Wait.Until(() => Clock.Real >= toldAt);
        GetUserInventory();
    }
}
