namespace Zuvan;

/// <summary>One place in a bag or in the bank.</summary>
public abstract class StorageSlot : HoverSlot
{
    public int bagNum;
    public ZuvanInventoryItem? item;

    /// <summary>Shows an item, or an empty place.</summary>
    public abstract void UpdateInventoryItemData(ZuvanInventoryItem? item);

    /// <summary>Makes this the given place of a bag, and shows what lies there.</summary>
    public void ShowPlace(int bagNumber, Bag bag, int slotNumber)
    {
        bagNum = bagNumber;
        slotNum = slotNumber;
        UpdateInventoryItemData(bag.items.GetValueOrDefault(slotNumber));
    }

    public override void ClearChildSlot()
    {
        uguiActivatable = null;
        UpdateInventoryItemData(null);
    }

    public override void DragEnded()
    {
        base.DragEnded();

        // An icon keeps what it has while it is dragged, whatever the server makes of the place.
        if (item is not null && UguiActivatable is { } icon && icon.Item != item)
            UpdateInventoryItemData(item);
    }

    /// <summary>Lets a dropped icon move in, with its item. It can be moved on at once; a server that refuses puts it back.</summary>
    protected void Accept(UGUIZuvanActivatable icon)
    {
        uguiActivatable = icon;
        icon.SetDropTarget(this);
        UpdateInventoryItemData(icon.Item);
    }
}

public static class StorageSlots
{
    /// <summary>Shows one slot for each place of the bag.</summary>
    public static void ShowBag<T>(this RowPool<T> slots, int bagNumber, Bag bag)
        where T : StorageSlot =>
            slots.Show(Enumerable.Range(0, Math.Max(bag.numSlots, 0)), (slot, place) => slot.ShowPlace(bagNumber, bag, place));
}
