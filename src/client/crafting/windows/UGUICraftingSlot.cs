namespace Zuvan;

/// <summary>A slot of the crafting grid, or one of the recipe book that only shows what a recipe needs or makes.</summary>
public sealed class UGUICraftingSlot : BorrowingSlot
{
    // Only the book's slots have these.
    public Image? ico, quality;
    public Label? count, itemName;

    public void UpdateCraftingSlotData(CraftingComponent? component) => ShowBorrowed(component?.item);

    public void UpdateCraftingBookSlotData(CraftingComponent? component)
    {
        ZuvanInventoryItem? item = component?.item;
        ico?.Enabled = item is not null;
        quality?.Enabled = item is not null;
        count?.Text = component is { count: > 1 } ? $"{component.count}" : "";
        itemName?.Text = item?.name ?? "";
        if (item is null)
            return;
        ico?.Sprite = item.Icon;
        quality?.Color = ZuvanSettings.Required.ItemQualityColor(item.quality);
    }

    protected override bool Accepts(ZuvanInventoryItem item) => ico is null && !item.is_nft;

    protected override void OnTaken(ZuvanInventoryItem item) => Crafting.Required.SetGridItem(slotNum, item, send: true);

    protected override void OnLeft(ZuvanInventoryItem item, bool send) => Crafting.Required.SetGridItem(slotNum, null, send);
}
