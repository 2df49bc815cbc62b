namespace Zuvan;

/// <summary>The item of a row of goods. A right click on it, or a drag into the bags, offers to buy one.</summary>
public sealed class UGUIMerchantItemSlot : HoverSlot
{
    static readonly Color soldOut = new(0.5f, 0.5f, 0.5f, 1);

    public UGUIMerchantFrame? merchantFrame;
    public MerchantItem? merchantItem;
    public UGUIShopWindow? playerShop;
    public ShopItem? shopItem;

    public UGUIMerchantItemSlot() => slotBehaviour = DraggableBehaviour.SourceOnly;

    public void UpdateMerchantItemData(MerchantItem? merchantItem, UGUIMerchantFrame merchantFrame)
    {
        this.merchantItem = merchantItem;
        this.merchantFrame = merchantFrame;
        playerShop = null;
        shopItem = null;
        ZuvanInventoryItem? item = merchantItem is null ? null : Inventory.Required.GetItemByTemplateID(merchantItem.itemID);
        ShowGoods(item, merchantItem?.count ?? 0);
    }

    public void UpdateShopItemData(ShopItem? shopItem, UGUIShopWindow playerShop)
    {
        this.shopItem = shopItem;
        this.playerShop = playerShop;
        merchantFrame = null;
        merchantItem = null;
        CalculateExpireTime(shopItem?.item?.expireTime ?? 0, shopItem?.item?.remainingTime ?? 0);
        ShowGoods(shopItem?.item, shopItem?.count ?? 0);
    }

    /// <summary>What a player's shop sells goes whole, whatever the count. To a shop that buys, it offers to sell.</summary>
    public void StartPurchase(int count)
    {
        if (UguiActivatable?.Item is not { } item)
            return;
        if (merchantItem is { } offer)
        {
            // The merchant's list may be sent again, with another price.
            bool isInDoubt = NpcInteraction.Required.IsPurchaseInDoubt(offer.itemID, count);
            MerchantItem Goods() => merchantItem is { } now && now.itemID == offer.itemID ? now : offer;
            this.AskAsItStands(
                () => Question("Purchase", item, count, Goods().purchaseCurrency, Goods().CostOf(count)),
                offer.Purchase(count),
                (goods, accepted) => NpcInteraction.Required.PurchaseItemConfirmed(goods, accepted && !isInDoubt));
        }
        else if (shopItem is { IsForSale: true } sold)
        {
            ShopItem Goods() => ZuvanPlayerShop.Required.AsItStands(sold);
            this.AskAsItStands(
                () => Question("Purchase", item, Goods().count, Goods().purchaseCurrency, Goods().cost),
                sold, playerShop!.PurchaseItemConfirmed);
        }
        else if (Inventory.Required.GetCountOfItem(item.templateId) == 0)
        {
            ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, $"Missing Item {item.name}");
        }
        else if (shopItem is { } wanted)
        {
            ShopItem Wish() => ZuvanPlayerShop.Required.AsItStands(wanted);
            this.AskAsItStands(
                () => Question("Sell", item, count, Wish().purchaseCurrency, Sums.Times(Wish().cost, count)),
                wanted with { sellCount = count }, playerShop!.PurchaseItemConfirmed);
        }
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
        icon.countText.Text = count > 1 ? $"{count}" : "";
        icon.icoImage?.Color = count == 0 ? soldOut : Color.White;
    }
}
