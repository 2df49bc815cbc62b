namespace Zuvan;

/// <summary>A row of the shop set-up window: a slot, and the name and price of what is in it.</summary>
public sealed class UGUICreateShopEntity : Component, IDropHandler
{
    public Label TMPName = null!;
    public UGUIShopItemSlot itemSlot = null!;
    public List<UGUICurrency> currencyDisplays = [];

    /// <summary>Says what to do with an empty row.</summary>
    public SceneObject emptyNote = null!;

    public bool IsEmpty => itemSlot.UguiActivatable is null;

    public void AssignShop(UGUICreateShop window, int pos) => itemSlot.AssignShop(window, pos);

    public void updateDisplay(ShopItem? entry)
    {
        ZuvanInventoryItem? item = entry is null ? null : ItemOf(entry);
        itemSlot.UpdateSlotData(item);
        TMPName.Text = item?.name ?? "";
        emptyNote.Active = item is null;
        if (entry is { cost: > 0 })
            currencyDisplays.ShowPrice(entry.purchaseCurrency, entry.cost);
        else
            currencyDisplays.HidePrice();
    }

    /// <summary>What is dropped anywhere on the row goes into its slot.</summary>
    public void OnDrop(PointerEvent pointer) => itemSlot.OnDrop(pointer);

    /// <summary>Takes the item out, as the player would.</summary>
    public void ResetSlot() => itemSlot.Discarded();

    /// <summary>A buy entry shows the wanted number of its kind, and not the stack that stood for it.</summary>
    static ZuvanInventoryItem? ItemOf(ShopItem entry) =>
        entry.IsForSale ? entry.item : Inventory.Required.NewStack(entry.itemID, entry.count);
}
