namespace Zuvan;

// The server describes the bags and the equipment whole, each in one message. Both wait for the definitions of items.
public sealed partial class Inventory
{
    const int DumpPieceLength = 10_000;

    readonly HeldMessages itemMsgQueue = new();
    readonly HeldMessages itemEqMsgQueue = new();

    /// <summary>A window has put off an update.</summary>
    bool isUpdateOwed;

    /// <summary>What the server has refused without a word by then goes back to its place.</summary>
    float givenUpAt = float.PositiveInfinity;

    public void HandleInvPrefabData(Props props) => Definitions.ReadItems(props, whenComplete: () =>
    {
        itemdataloaded = true;

        // The bags first: the count of the equipped ammunition is taken from them.
        itemMsgQueue.Replay(HandleBagInventoryUpdate, "Running Queued Item update message");
        itemEqMsgQueue.Replay(HandleEquippedInventoryUpdate, "Running Queued Item Equip update message");
    });

    public void HandleBagInventoryUpdate(Props props)
    {
        ZuvanLogger.LogDebugMessage("HandleBagInventoryUpdate");
        NetworkAPI.EndWait(NetworkAPI.ItemUse, MoveBagCommand, MoveRequest, SellRequest, Change, ShownChange);
        if (HeldForDefinitions(props, itemMsgQueue, nameof(HandleBagInventoryUpdate)))
            return;
        DumpKeys("HandleBagInventoryUpdate: keys:", props);
        Dictionary<int, Bag> earlier = new(bags);
        bags.Clear();
        var items = new SnapshotItems();
        MessageGuard.Run("HandleBagInventoryUpdate Bag Exception:", () =>
        {
            Money.sellFactor = props.Float("SellFactor");
            SnapshotItems.BagRows(props).HandleEach(row =>
            {
                bags[row.Index] = SnapshotItems.ReadBag(row, earlier);
                items.NoteIcon(bags[row.Index].itemTemplate);
            });
        });
        MessageGuard.Run("HandleBagInventoryUpdate items Exception:", () =>
            ItemRecord.AllIn(props).HandleEach(record => ReadBagItem(record, items)));
        ZuvanLogger.LogDebugMessage("HandleBagInventoryUpdate End");
        items.RequestIcons();
        ZuvanLogger.LogDebugMessage($"HandleBagInventoryUpdate  END{Clock.Now}");
        ZuvanEventSystem.DispatchEvent(ClientEvents.InventoryUpdate);
    }

    public void HandleEquippedInventoryUpdate(Props props)
    {
        ZuvanLogger.LogDebugMessage("HandleEquippedInventoryUpdate start");
        if (HeldForDefinitions(props, itemEqMsgQueue, nameof(HandleEquippedInventoryUpdate)))
            return;
        equippedItems.Clear();
        var items = new SnapshotItems();
        MessageGuard.Run("HandleEquippedInventoryUpdate Bag Exception:", () =>
        {
            setSelected = props.String("setSelected", setSelected);
            ZuvanLogger.LogDebugMessage($"HandleEquippedInventoryUpdate numSlots={props.Int("numSlots")}");
            ItemRecord.AllIn(props, "numSlots").HandleEach(record => ReadEquippedItem(record, items));
        });

        // Ammunition stays in the bags, and is taken off by using a stack of it there.
        int ammo = props.Int("equippedAmmo");
        equippedAmmo = ammo < 1 ? null : NewStack(ammo, GetCountOfItem(ammo));
        equippedAmmo?.itemId = GetInventoryItem(ammo)?.itemId;
        items.RequestIcons();
        ZuvanEventSystem.DispatchEvent(ClientEvents.EquippedUpdate);
        ZuvanLogger.LogDebugMessage("HandleEquippedInventoryUpdate END");
    }

    /// <summary>
    /// True while the server has yet to answer the player's last move. A window then keeps what it shows, since an earlier answer
    /// would put back what has been moved on. It is told when the last answer has come.
    /// </summary>
    public bool PutsOffUpdate()
    {
        bool isAwaited = NetworkAPI.IsWaiting(ShownChange);
        isUpdateOwed |= isAwaited;
        return isAwaited;
    }

    void SendOwedUpdate()
    {
        bool isGivenUp = Clock.Now >= givenUpAt;
        if ((!isUpdateOwed && !isGivenUp) || NetworkAPI.IsWaiting(ShownChange))
            return;
        isUpdateOwed = false;
        ZuvanEventSystem.DispatchEvent(ClientEvents.InventoryUpdate);
        ZuvanEventSystem.DispatchEvent(ClientEvents.EquippedUpdate);
        if (!isGivenUp)
            return;

        // The bank's own answer comes after that of the bags.
        givenUpAt = float.PositiveInfinity;
        ZuvanEventSystem.DispatchEvent(ClientEvents.BankUpdate, "False");
    }

    static void DumpKeys(string prefix, Props props)
    {
        if (!ZuvanLogger.isLogDebug)
            return;
        string dump = string.Concat(props.Where(p => !p.Key.Contains("icon2")).Select(p => $" ; {p.Key} => {p.Value}\n"));
        foreach (char[] piece in dump.Chunk(DumpPieceLength))
            ZuvanLogger.LogDebugMessage(prefix + new string(piece));
    }

    bool HeldForDefinitions(Props props, HeldMessages held, string handler)
    {
        if (itemdataloaded)
            return false;
        held.Hold(props);
        Cache.LoadItemPrefabData();
        ZuvanLogger.LogDebugMessage($"{handler} item definition not loaded add queue");
        return true;
    }

    void ReadBagItem(ItemRecord record, SnapshotItems items)
    {
        (int bagNum, int slotNum) = (record.BagNum, record.SlotNum);
        if (items.NewItem(record.TemplateId) is not { } item)
            return;
        ZuvanLogger.LogDebugMessage(
            $"HandleBagInventoryUpdate: {record.BaseName} bagNum={bagNum} slotNum={slotNum} inv={item}");
        record.ReadCarried(item);
        ZuvanLogger.LogDebugMessage($"Got item: {item.name}");
        bags[bagNum].items.Add(slotNum, item);
        bags[bagNum].awaited.Remove(slotNum);
        record.ReadEnchantments(item);
    }

    void ReadEquippedItem(ItemRecord record, SnapshotItems items)
    {
        if (record.IsEmpty || items.NewItem(record.BaseName) is not { } item)
            return;
        ZuvanLogger.LogDebugMessage($"HandleEquippedInventoryUpdate name={record.BaseName} {item}");
        item.slot = record.Slot;
        record.ReadCarried(item);
        record.ReadEnchantments(item);
        equippedItems.Add(record.Index, item);
        ZuvanLogger.LogDebugMessage($"Added equipped item: {item.name} to slot: {record.Index}");
    }
}
