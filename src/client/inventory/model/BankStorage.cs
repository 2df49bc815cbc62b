/*
 * Mirrors the bank's bags from the server's messages and has the window closed when the player
 * walks away. A snapshot rebuilds storageItems from nothing, bags before items, tells the windows
 * and notes where the player stands. CloseIfLeft measures from that position until StorageClosed
 * or Forget drops it.
 */
namespace Zuvan;

/// <summary>The bank's contents, as the server last showed them, and where the player stood then.</summary>
public sealed class BankStorage
{
    /// <summary>How far, in metres, the player may walk before the bank's window closes.</summary>
    const float Reach = 5;

    public readonly OrderedDictionary<int, Bag> storageItems = [];

    /// <summary>None while no bank is open.</summary>
    Vector3? storageOpenLoc;

    public void HandleBankInventoryUpdate(Props props)
    {
        ZuvanLogger.LogDebugMessage("HandleBankInventoryUpdate");
        // ReadBag is handed the earlier bags, so they are copied before the table is cleared.
        Dictionary<int, Bag> earlier = new(storageItems);
        storageItems.Clear();
        var items = new SnapshotItems();
        // Stays false if reading fails before the flag is reached; the event below goes out all
        // the same.
        bool open = false;
        MessageGuard.Run("HandleBankInventoryUpdate  Exception:", () =>
        {
            List<MessageRow> bagRows = SnapshotItems.BagRows(props);
            open = props.Bool("open");
            bagRows.HandleEach(row => storageItems[row.Index] = SnapshotItems.ReadBag(row, earlier));
            ItemRecord.AllIn(props).HandleEach(record => ReadItem(record, items));
        });
        items.RequestIcons();
        ZuvanLogger.LogDebugMessage($"HandleBankInventoryUpdate {Clock.Now}");
        ZuvanEventSystem.DispatchEvent(ClientEvents.BankUpdate, open ? "True" : "False");
        storageOpenLoc = ClientAPI.GetPlayerObject()?.Position;
    }

    public void HandleCloseBankInventory(Props props) => ZuvanEventSystem.DispatchEvent(ClientEvents.CloseStorageWindow);

    public bool IsItemInStorage(ZuvanInventoryItem item) => storageItems.Items.Any(stored => Equals(stored.itemId, item.itemId));

    public void StorageClosed() => storageOpenLoc = null;

    public void CloseIfLeft(Vector3 playerPosition)
    {
        // At exactly 5 metres the window stays open, at 5.1 it closes. The position is dropped
        // before the event, so the next call returns here and does not send it again.
        if (storageOpenLoc is not { } opened || Vector3.Distance(playerPosition, opened) <= Reach)
            return;
        StorageClosed();
        ZuvanEventSystem.DispatchEvent(ClientEvents.CloseStorageWindow);
    }

    public void Forget()
    {
        storageItems.Clear();
        StorageClosed();
    }

    void ReadItem(ItemRecord record, SnapshotItems items)
    {
        if (items.NewItem(record.TemplateId) is not { } item)
            return;
        ZuvanLogger.LogDebugMessage($"Got item: {item.name}");
        record.ReadStored(item);
        // The bag must be in the table by now, since looking up a missing number throws.
        storageItems[record.BagNum].items[record.SlotNum] = item;
        // The item has arrived, which ends the wait PlaceItemInBank marked on this slot.
        storageItems[record.BagNum].awaited.Remove(record.SlotNum);
    }
}
