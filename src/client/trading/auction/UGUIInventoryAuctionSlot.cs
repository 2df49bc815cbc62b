/*
 * Holds one item, or none, for display and hands it to the response when activated.
 * UpdateInventoryItemData fills or empties the slot, an event renews the picture, and OnUpdate
 * keeps the image off while there is no item.
 */
namespace Zuvan;

/// <summary>A slot that shows an item and reports its use. Nothing can be dropped on it, or thrown away from it.</summary>
public sealed class UGUIInventoryAuctionSlot : HoverSlot
{
    public ZuvanInventoryItem? item;
    public InventoryAuctionResponse? response;

    public void UpdateInventoryItemData(ZuvanInventoryItem? item)
    {
        this.item = item;
        if (item is null)
        {
            RemoveIcon();
            ClearChildSlot();
            mouseEntered = false;
            return;
        }
        UGUIZuvanActivatable icon = ShowItem(item, ActivatableType.Item);
        // With the pointer already over the slot, the tooltip is shown anew so that it matches the
        // item just put in.
        if (mouseEntered)
            icon.ShowTooltip(Owner);
    }

    public override void OnPointerEnter(PointerEvent pointer)
    {
        HighlightDrop(pointer);
        MouseEntered = true;
    }

    public override void OnDrop(PointerEvent pointer) => DroppedIcon(pointer)?.PreventDiscard();

    /// <summary>
    /// Lets go of the icon but leaves the item field alone, so emptying the slot fully takes
    /// UpdateInventoryItemData with null.
    /// </summary>
    public override void ClearChildSlot()
    {
        uguiActivatable = null;
        itemIcon?.Enabled = false;
    }

    public override void Activate()
    {
        if (item is not null)
            response?.Invoke(item);
    }

    protected override void OnCreate() => this.Listen(ClientEvents.ItemIconUpdate, () =>
    {
        if (item is not null)
            ShowPicture(item.Icon);
    });

    protected override void OnUpdate()
    {
        if (item is null)
            itemIcon?.Enabled = false;
    }
}
