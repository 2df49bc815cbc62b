namespace Zuvan;

/// <summary>A purchase under way. It outlives its tile, which goes whenever the products are listed anew.</summary>
sealed class ProductPurchase(CatalogItemPrefab tile)
{
    public void Start()
    {
        if (tile.isRM)
            PlatformStore.Current.Purchase(tile.item.ItemId, Succeed, Fail);
        else
            GameServices.PurchaseItem(tile.item.ItemId, ItemShopClassic.Coins, tile.price, Succeed, Refused);
    }

    void Succeed() => Finish(success: true);

    void Refused(ServiceError error)
    {
        Log.Error($"Error purchasing item:\n{error.Report}\n{error.Error}\n{error.ErrorMessage}");
        Fail(error.ErrorMessage);
    }

    void Fail(string reason)
    {
        Toast.ShowMessage(reason);
        Finish(success: false);
    }

    void Finish(bool success)
    {
        Log.Info($"Item purchased {(success ? "successfully" : "failed")}!");
        tile.OrNone?.FinishTransaction(success);
        ItemShopClassic.instance?.GetUserInventory();
    }
}
