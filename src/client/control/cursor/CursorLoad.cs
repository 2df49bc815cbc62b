/*
 * Keeps what is being dragged in three fields and turns a click on a slot into the matching
 * inventory call. Items are taken up through PickUp and SetCursorItem; loads are put down through
 * PutDown, which makes the inventory call and then empties the whole cursor. A swap therefore has
 * to put down first and pick up second. Throwing an item away asks the player, and hands the
 * question the inventory method that drops or deletes.
 */
namespace Zuvan;

/// <summary>The item, bag or ability that the cursor carries from one slot to another.</summary>
/// <param name="owner">The component in whose name the player is asked before an item is dropped.</param>
public sealed class CursorLoad(Component owner)
{
    const string AbilityOnItem = "Cannot currently use abilities on items";

    /// <summary>
    /// An item and an ability replace each other. A bag is set on its own: SetBag leaves the other
    /// two alone, and setting either of them leaves the bag.
    /// </summary>
    ZuvanInventoryItem? cursorItem;
    ZuvanAbility? cursorAbility;
    Bag? cursorBag;

    public Sprite? Icon => cursorItem?.Icon ?? cursorAbility?.Icon ?? cursorBag?.icon;

    public bool CursorHasItem() => cursorItem is not null;

    public bool CursorHasAbility() => cursorAbility is not null;

    public bool CursorHasBag() => cursorBag is not null;

    public ZuvanInventoryItem? GetCursorItem() => cursorItem;

    public ZuvanAbility? GetCursorAbility() => cursorAbility;

    public void SetCursorItem(ZuvanInventoryItem? item)
    {
        // Null, as from an empty slot, leaves the load as it was. Clearing is the work of
        // ResetCursor.
        if (item is null)
            return;
        cursorItem = item;
        cursorAbility = null;
        ZuvanLogger.LogDebugMessage($"Set cursor item: {item},{item.Icon}");
        ZuvanLogger.LogDebugMessage($"Setting cursor to item icon: {item.Icon}");
    }

    public void SetCursorAbility(ZuvanAbility ability)
    {
        cursorItem = null;
        cursorAbility = ability;
        ZuvanLogger.LogDebugMessage($"Set cursor ability: {ability},{ability.Icon}");
    }

    public void SetBag(Bag? bag) => cursorBag = bag;

    public void ResetCursor()
    {
        cursorItem = null;
        cursorAbility = null;
        cursorBag = null;
    }

    public void PlaceCursorItemInInventory(int bagNum, int slotNum) =>
        PutDown(cursorItem, item => Inventory.Required.PlaceItemInBag(bagNum, slotNum, item, item.count));

    public void PlaceCursorItemAsBag(int slot)
    {
        // With nothing carried this test fails as well, and PutDown then merely empties the
        // cursor. An item of another type stays on the cursor.
        if (cursorItem is { itemType: not "Bag" })
            ClientAPI.Write("Only Bag items can be placed in Bag slots");
        else
            PutDown(cursorItem, item => Inventory.Required.PlaceItemAsBag(item, slot));
    }

    public void DeleteCursorItem() => PutDown(cursorItem, Inventory.Required.DeleteItemStack);

    public void PlaceCursorBag(int slot) => PutDown(cursorBag, bag => Inventory.Required.MoveBag(bag.slotNum, slot));

    public void PlaceCursorBagAsItem(int containerId, int slotId) =>
        PutDown(cursorBag, bag => Inventory.Required.PlaceBagAsItem(bag.slotNum, containerId, slotId));

    /// <param name="item">What lies in that slot. It takes the place of what was carried.</param>
    public void PickupOrPlaceBagItem(int bagNum, int slotNum, ZuvanInventoryItem? item)
    {
        // Carrying A to a slot that holds B puts A down, empties the cursor and then takes up B.
        // On an empty slot the cursor ends up empty. An ability on its own skips this block, and
        // PickUp keeps it.
        if (CursorHasItem() || CursorHasBag())
        {
            ZuvanLogger.LogDebugMessage($"Drop item to: {bagNum},{slotNum}");
            ZuvanLogger.LogDebugMessage($"Old item: {item}");
            if (CursorHasItem())
                PlaceCursorItemInInventory(bagNum, slotNum);
            else
                PlaceCursorBagAsItem(bagNum, slotNum);
        }

        PickUp(item);
    }

    public void PickupOrPlaceEquippedItem(string slotName, ZuvanInventoryItem? item)
    {
        // An empty slot has no item whose slot could match, so the cursor stays unchanged there.
        if (item?.slot != slotName)
            return;
        if (!CursorHasItem())
        {
            PickUp(item);
            return;
        }

        ZuvanLogger.LogDebugMessage($"Drop item to equipped slot Old item: {item}");
        // The item in the slot is not taken up: the carried one is activated, and the cursor ends
        // empty.
        PutDown(cursorItem, carried => carried.Activate());
    }

    /// <summary>Asks whether to drop the carried item, or with Shift or where nothing may be dropped, to delete it.</summary>
    public void StartItemThrowaway()
    {
        if (cursorItem is not { } item)
            return;
        Inventory inventory = Inventory.Required;
        if (inventory.itemsOnGround && !Input.WasPressed(Key.LeftShift) && !Input.WasPressed(Key.RightShift))
        {
            owner.Ask($"Drop {item.NameOfStack}?", item, inventory.DropItemOnGround);
            return;
        }

        ZuvanUIManager.Instance?.ShowConfirmationBox($"Delete {item.NameOfStack}?", item, inventory.DeleteItemStack);
        // The box has been given the item itself, so the cursor need not hold it until the player
        // answers. The question about dropping leaves the cursor loaded.
        ResetCursor();
    }

    /// <summary>Lets go of an item that is no longer in the bags.</summary>
    public void DropLostItem()
    {
        // Without an inventory the item counts as lost too.
        if (cursorItem is not null && Inventory.Instance?.GetInventoryItem(cursorItem.itemId) is null)
            ResetCursor();
    }

    void PickUp(ZuvanInventoryItem? item)
    {
        if (CursorHasAbility())
            ZuvanLogger.LogDebugMessage(AbilityOnItem);
        else
            SetCursorItem(item);
    }

    void PutDown<T>(T? carried, Action<T> place)
        where T : class
    {
        // The load is still set while the inventory call runs, and is kept if that throws. With
        // nothing to place, the reset below still happens.
        if (carried is not null)
            place(carried);
        ResetCursor();
    }
}
