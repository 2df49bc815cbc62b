/*
 * Turns a drop on a bag slot into a request to the inventory. OnDrop first deals with the drops
 * that move nothing here, then chooses by the kind of thing dropped and by whether this slot
 * already holds an item. An occupied slot stacks, applies or swaps, an empty one takes the item
 * in, and a bag from the bar is packed as an item. These paths change at most pictures and icons:
 * the item field is only read here.
 */
namespace Zuvan;

public sealed partial class UGUIInventorySlot
{
    public override void OnDrop(PointerEvent pointer)
    {
        if (DroppedIcon(pointer) is not { } icon)
            return;
        ClearHighlight();
        if (icon.Source is UGUIMerchantItemSlot goods)
        {
            goods.Activate();
            return;
        }

        if (UguiActivatable?.Link is not null || icon.Item is { is_nft: true })
        {
            icon.PreventDiscard();
            return;
        }

        if (!IsTheItemItself(icon) || icon is not { Item: { } dropped, Source: { } source })
            return;
        // The order matters: without the first case, an item dropped on its own slot would reach
        // DropOnItem with itself as the held item and ask to be stacked on itself. A bag dropped
        // on an occupied slot matches no case, so nothing is sent.
        switch (icon.ActivatableType)
        {
            case ActivatableType.Item or ActivatableType.Bag when source == this:
                icon.PreventDiscard();
                break;
            case ActivatableType.Item when item is not null:
                DropOnItem(icon, dropped, item);
                break;
            case ActivatableType.Item:
                MoveIn(icon, dropped, source);
                break;
            case ActivatableType.Bag when item is null:
                PackBag(icon, dropped, source.slotNum);
                break;
        }
    }

    /// <summary>Stacks or swaps. Both icons stay where they were until the server answers.</summary>
    void DropOnItem(UGUIZuvanActivatable icon, ZuvanInventoryItem dropped, ZuvanInventoryItem held)
    {
        dropped.PlaySound(static sounds => sounds.drag_end);
        icon.PreventDiscard();
        // Stacking returns before the lock is looked at, so a locked item can still be added to.
        if (dropped.templateId == held.templateId)
        {
            Inventory.Required.PlaceItemInBag(bagNum, slotNum, dropped, dropped.count);
            return;
        }

        // From here on the held item would be changed or sent back to the source, which a lock
        // forbids and a bank slot does not take part in.
        if (icon.Source is UGUIBankSlot || IsLocked(held))
            return;
        bool isUsedUp = dropped.itemType is "Add Bonus" or "Change Bonus" or "Ore" or "Add Sockets" or "Reset Sockets";
        if (isUsedUp)
            ShowOptions();
        // When the crafting panel takes the scroll, no request is sent and the pictures stay as
        // they are.
        if (Dornwix.UGUICraftingPanelNew.Instance?.TakeScroll(dropped, held, UguiActivatable) == true)
            return;
        if (isUsedUp)
            Inventory.Required.ApplyToItem(bagNum, slotNum, dropped);
        else
            Inventory.Required.PlaceItemInBag(bagNum, slotNum, dropped, dropped.count, swap: true);
        ShowPicture(dropped.Icon);
        (icon.Source as UGUIInventorySlot)?.ShowPicture(held.Icon);
    }

    void MoveIn(UGUIZuvanActivatable icon, ZuvanInventoryItem dropped, UGUIDraggableSlot source)
    {
        if (source is UGUICharacterEquipSlot && Inventory.Required.equipCooldown)
        {
            ZuvanEventSystem.DispatchEvent(ClientEvents.ErrorMessage, "You cannot do that.");
            icon.PreventDiscard();
            return;
        }

        Accept(icon);
        Inventory.Required.PlaceItemInBag(bagNum, slotNum, dropped, dropped.count, isShown: true);
    }

    void PackBag(UGUIZuvanActivatable icon, ZuvanInventoryItem bag, int barPosition)
    {
        // A bag cannot go into itself: the bag at bar position 2, dropped on a slot whose bagNum
        // is 2, is refused.
        if (barPosition == bagNum)
        {
            icon.PreventDiscard();
            return;
        }

        Inventory.Required.PlaceBagAsItem(barPosition, bagNum, slotNum);
        ShowPicture(bag.Icon);
    }
}
