/*
 * Shows one stored item, retrieves it on use and takes dropped items. A bag or bank item dropped
 * on an empty place moves in at once, before the request goes out through Store; other accepted
 * drops leave the icon where it was.
 */
namespace Zuvan;

/// <summary>A place in the bank. Nothing can be thrown away from it.</summary>
public sealed class UGUIBankSlot : StorageSlot
{
    public override void UpdateInventoryItemData(ZuvanInventoryItem? item)
    {
        this.item = item;
        if (item is not null)
        {
            ShowItem(item, ActivatableType.Item).itemOptionType = ItemOptionType.Bank;
            return;
        }

        RemoveIcon();
        itemIcon?.Enabled = false;
        // A tooltip opened for the item would otherwise outlast it under a resting pointer.
        if (mouseEntered)
            HideTooltip();
    }

    public override void Activate()
    {
        if (item is not null && UguiActivatable?.Item is { } stored)
            Inventory.Required.RetrieveItemFromBank(stored);
    }

    public override void OnDrop(PointerEvent pointer)
    {
        if (DroppedIcon(pointer) is not { Item: { } dropped } icon)
            return;
        // An item dropped on its own place needs no request, but the drop must not count as a
        // discard.
        if (dropped.is_nft || icon.Source == this)
        {
            icon.PreventDiscard();
            return;
        }

        if (!IsTheItemItself(icon) || icon.ActivatableType != ActivatableType.Item)
            return;
        if (item is null)
        {
            // What is worn stays in view until the server has agreed: no snapshot of the bags would put it back.
            if (icon.Source is StorageSlot)
                Accept(icon);
            else
                icon.PreventDiscard();
            // Accept has already drawn the item for a storage source, and isShown passes that on.
            Store(dropped, swap: false, isShown: icon.Source is StorageSlot);
        }
        else if (item.templateId == dropped.templateId || icon.Source is not UGUIInventorySlot)
        {
            // Template 7 dropped on 7 is stored without a swap. Template 7 dropped on 9 asks for a
            // swap, unless it comes from a UGUIInventorySlot, in which case this branch is not
            // reached.
            Store(dropped, swap: item.templateId != dropped.templateId);
            icon.PreventDiscard();
        }
    }

    void Store(ZuvanInventoryItem dropped, bool swap, bool isShown = false) =>
        Inventory.Required.PlaceItemInBank(bagNum, slotNum, dropped, dropped.count, swap, isShown);
}
