namespace Zuvan;

// The panel for buying several at once. A layout may leave it out, since the item popup has a quantity of its own.
public sealed partial class UGUIMerchantFrame
{
    public SceneObject? purchaseCountPanel;
    public InputField? purchaseCountText;
    public Button? minusButton;
    public Label? itemName;

    /// <summary>The total, the smallest coin first.</summary>
    public List<UGUICurrency> sumCost = [];

    MerchantItem? merchantItem;
    int multiplePurchaseCount = 1;

    /// <summary>False when the window has no such panel.</summary>
    public bool ShowPurchaseCountPanel(UGUIMerchantItemSlot slot, MerchantItem merchantItem)
    {
        this.merchantItem = merchantItem;
        if (purchaseCountPanel is null)
            return false;
        purchaseCountPanel.Active = true;
        itemName?.Text = slot.UguiActivatable?.Item?.name ?? "";
        WriteCount(1);
        return true;
    }

    public void ReduceMultipleCount() => WriteCount(Math.Max(multiplePurchaseCount - 1, 1));

    public void IncreaseMultipleCount() => WriteCount(int.CreateSaturating(multiplePurchaseCount + 1L));

    /// <summary>A text that is no whole number counts as 0.</summary>
    public void UpdatePurchaseCount() => ShowTotal(int.TryParse(purchaseCountText?.Text, out int typed) ? typed : 0);

    /// <summary>Buys without a question.</summary>
    public void PurchaseMultiple()
    {
        if (merchantItem is not null)
            Talk.PurchaseItemConfirmed(merchantItem.Purchase(multiplePurchaseCount), true);
        CancelPurchase();
    }

    public void CancelPurchase()
    {
        purchaseCountPanel?.Active = false;
        merchantItem = null;
    }

    void WriteCount(int count)
    {
        purchaseCountText?.SetTextSilently($"{count}");
        ShowTotal(count);
    }

    void ShowTotal(int count)
    {
        multiplePurchaseCount = count;
        minusButton?.Owner.Active = count > 1;
        if (merchantItem is { } offer)
            sumCost.ShowPriceReversed(offer.purchaseCurrency, offer.CostOf(count));
    }
}
