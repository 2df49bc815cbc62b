/*
 * Keeps the entry being sold to and the chosen count while the dialog is open. The buttons go
 * through WriteCount, which fills the field, and typed text through UpdatePurchaseCount; both end
 * in TakeCount, which stores the count and shows the total. PurchaseMultiple hands a copy of the
 * entry to PurchaseItemConfirmed and then closes the dialog.
 */
namespace Zuvan;

// The dialog for selling several items to a buy entry at once. A layout may leave it out.
public sealed partial class UGUIShopWindow
{
    public SceneObject? purchaseCountPanel;
    public InputField? purchaseCountText;
    public Button? minusButton;
    public Label? itemName;

    /// <summary>The smallest coin comes first.</summary>
    public List<UGUICurrency> sumCost = [];

    ShopItem? shopItem;
    int multiplePurchaseCount = 1;

    public void ShowPurchaseCountPanel(UGUIMerchantItemSlot slot, ShopItem entry)
    {
        shopItem = entry;
        if (purchaseCountPanel is null)
            return;
        purchaseCountPanel.Active = true;
        itemName?.Text = Inventory.Required.GetItemByTemplateID(entry.itemID)?.name ?? "";
        WriteCount(1);
    }

    public void ReduceMultipleCount() => WriteCount(Math.Max(multiplePurchaseCount - 1, 1));

    /// <summary>
    /// Stops at the number owned: with 3 owned, 3 stays 3, and with none the count drops to 0,
    /// which PurchaseMultiple does not send.
    /// </summary>
    public void IncreaseMultipleCount() =>
        WriteCount(Math.Min(multiplePurchaseCount + 1, Inventory.Required.GetCountOfItem(shopItem?.itemID ?? 0)));

    /// <summary>
    /// Text that is no number counts as 0, so nothing is sold.
    /// </summary>
    public void UpdatePurchaseCount() => TakeCount(int.TryParse(purchaseCountText?.Text, out int typed) ? typed : 0);

    public void PurchaseMultiple()
    {
        UpdatePurchaseCount();
        if (shopItem is not null && multiplePurchaseCount > 0)
            PurchaseItemConfirmed(shopItem with { itemOID = null, sellCount = multiplePurchaseCount }, accepted: true);
        CancelPurchase();
    }

    public void CancelPurchase()
    {
        shopItem = null;
        purchaseCountPanel?.Active = false;
    }

    void WriteCount(int count)
    {
        purchaseCountText?.SetTextSilently($"{count}");
        TakeCount(count);
    }

    void TakeCount(int count)
    {
        multiplePurchaseCount = count;
        minusButton?.Owner.Active = count > 1;
        if (shopItem is not null)
            sumCost.ShowPriceReversed(shopItem.purchaseCurrency, Sums.Times(shopItem.cost, count));
    }
}
