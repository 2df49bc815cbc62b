namespace Zuvan;

/// <summary>The slot of a row of the shop set-up window. What is dropped on it stays in the bags, and gets a price.</summary>
public sealed class UGUIShopItemSlot : BorrowingSlot
{
    public int pos = -1;

    UGUICreateShop? acs;

    protected override ItemOptionType OptionType => ItemOptionType.Merchant;

    public void AssignShop(UGUICreateShop window, int pos)
    {
        acs = window;
        this.pos = pos;
    }

    /// <summary>Redraws the slot, without a word to the window.</summary>
    public void UpdateSlotData(ZuvanInventoryItem? item)
    {
        CalculateExpireTime(item?.expireTime ?? 0, item?.remainingTime ?? 0);
        ShowBorrowed(item);
    }

    /// <summary>Takes an item as a drop would, but without its checks.</summary>
    public void SetItem(ZuvanInventoryItem item)
    {
        UpdateSlotData(item);
        OnTaken(item);
    }

    public override void Activate()
    {
    }

    protected override bool Accepts(ZuvanInventoryItem item)
    {
        if (item.is_nft)
            return false;
        bool isAtHand = acs is { buyMode: true } || Inventory.Required.IsItemInInventory(item);
        string? objection = item.isBound ? "You can't trade soulbound item"
            : !isAtHand || !(item.sellable || item.auctionHouse) ? "You can't trade item"
            : null;
        if (objection is not null)
            ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, objection);
        return objection is null;
    }

    protected override void OnTaken(ZuvanInventoryItem item) => acs?.DropItem(item, pos);

    protected override void OnLeft(ZuvanInventoryItem item, bool send) => acs?.ClearSlot(pos, item);
}
