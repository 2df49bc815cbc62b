namespace Zuvan;

/// <summary>The item of a row of goods. A right click on it, or a drag into the bags, offers to buy one.</summary>
public sealed class UGUIMerchantItemSlot : HoverSlot
{
    static readonly Color soldOut = new(0.5f, 0.5f, 0.5f, 1);

    public UGUIMerchantFrame? merchantFrame;
    public MerchantItem? merchantItem;

    public UGUIMerchantItemSlot() => slotBehaviour = DraggableBehaviour.SourceOnly;

    public void UpdateMerchantItemData(MerchantItem? merchantItem, UGUIMerchantFrame merchantFrame)
    {
        this.merchantItem = merchantItem;
        this.merchantFrame = merchantFrame;
        ZuvanInventoryItem? item = merchantItem is null ? null : Inventory.Required.GetItemByTemplateID(merchantItem.itemID);
        ShowGoods(item, merchantItem?.count ?? 0);
    }

    public void StartPurchase(int count)
    {
        if (merchantItem is not { } offer || UguiActivatable?.Item is not { } item)
            return;
        string question = Question("Purchase", item, count, offer.purchaseCurrency, offer.CostOf(count));
        this.Ask(question, offer.Purchase(count), NpcInteraction.Required.PurchaseItemConfirmed);
    }

    public override void Activate() => StartPurchase(1);

    /// <summary>For a click on the rest of the row.</summary>
    public void ItemClicked() => UguiActivatable?.OnPointerClick(null);

    public override void ClearChildSlot()
    {
        RemoveIcon();
        ShowPicture(null);
        if (mouseEntered)
            HideTooltip();
    }

    static string Question(string verb, ZuvanInventoryItem item, int count, int currency, long amount) =>
        $"{verb} {item.name}{(count == 1 ? "" : $" (x{count})")} for {Inventory.Required.GetCostString(currency, amount)}?";

    /// <summary>An icon lasts while it shows the same goods, so that a redraw ends no drag and closes no popup.</summary>
    void ShowGoods(ZuvanInventoryItem? item, int count)
    {
        if (item?.templateId != UguiActivatable?.Item?.templateId)
            ClearChildSlot();
        if (item is null)
            return;
        UGUIZuvanActivatable icon = ShowItem(item, ActivatableType.Item);
        icon.SetActivatable(item, ActivatableType.Item, this, showCooldown: false);
        icon.itemOptionType = ItemOptionType.Merchant;
        icon.countText?.Text = count > 1 ? $"{count}" : "";
        icon.icoImage?.Color = count == 0 ? soldOut : Color.White;
    }
}
