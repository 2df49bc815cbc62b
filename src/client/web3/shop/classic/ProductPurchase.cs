namespace Zuvan;

/// <summary>A purchase under way. It outlives its tile, which goes whenever the products are listed anew.</summary>
sealed class ProductPurchase(string itemId)
{
    static readonly GameLocal<HashSet<string>> underWay = new(() => []);

    /// <summary>A new tile of such a product is busy too, or the player would pay a second time.</summary>
    public static bool IsUnderWay(string itemId) => underWay.Value.Contains(itemId);

    public void PayAtStore()
    {
        if (underWay.Value.Add(itemId))
            PlatformStore.Current.Purchase(itemId, Succeed, Fail);
    }

    public void PayCoins(uint price)
    {
        if (underWay.Value.Add(itemId))
            GameServices.PurchaseItem(itemId, ItemShopClassic.Coins, price, Succeed, Refused);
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
        underWay.Value.Remove(itemId);
        ItemShopClassic.instance?.FinishPurchase(itemId, success);
    }
}
