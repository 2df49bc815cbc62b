namespace Zuvan;

// The server describes the bags, the equipment and the bank whole, each in one message.
public sealed partial class Inventory
{
    const int DumpPieceLength = 10_000;
    const string BagKeys = "bag_#*";

    public void HandleBagInventoryUpdate(Props props)
    {
        ZuvanLogger.LogDebugMessage("HandleBagInventoryUpdate");
        if (HeldForDefinitions(props, itemMsgQueue, nameof(HandleBagInventoryUpdate)))
            return;
        DumpKeys("HandleBagInventoryUpdate: keys:", props);
        bags.Clear();
        List<int> missingIcons = [];
        MessageGuard.Run("HandleBagInventoryUpdate Bag Exception:", () =>
        {
            sellFactor = props.Float("SellFactor");
            foreach (MessageRow row in props.Rows("numBags", BagKeys))
            {
                bags[row.Index] = ReadBag(row);
                if (bags[row.Index].itemTemplate is { } template)
                    NoteMissingIcon(template, missingIcons);
            }
        });
        ReadBagItems(props, missingIcons);
        ZuvanLogger.LogDebugMessage("HandleBagInventoryUpdate End");
        RequestIcons(missingIcons);
        ZuvanLogger.LogDebugMessage($"HandleBagInventoryUpdate  END{Clock.Now}");
        ZuvanEventSystem.DispatchEvent(ClientEvents.InventoryUpdate);
    }

    public void HandleEquippedInventoryUpdate(Props props)
    {
        ZuvanLogger.LogDebugMessage("HandleEquippedInventoryUpdate start");
        if (HeldForDefinitions(props, itemEqMsgQueue, nameof(HandleEquippedInventoryUpdate)))
            return;
        equippedItems.Clear();
        List<int> missingIcons = [];
        MessageGuard.Run("HandleEquippedInventoryUpdate Bag Exception:", () =>
        {
            setSelected = props.String("setSelected", setSelected);
            ZuvanLogger.LogDebugMessage($"HandleEquippedInventoryUpdate numSlots={props.Int("numSlots")}");
            foreach (ItemRecord record in ItemRecord.AllIn(props, "numSlots"))
                ReadEquippedItem(record, missingIcons);
        });

        int ammo = props.Int("equippedAmmo");
        equippedAmmo = ammo < 1 ? null : NewStack(ammo, GetCountOfItem(ammo));
        RequestIcons(missingIcons);
        ZuvanEventSystem.DispatchEvent(ClientEvents.EquippedUpdate);
        ZuvanLogger.LogDebugMessage("HandleEquippedInventoryUpdate END");
    }

    public void HandleBankInventoryUpdate(Props props)
    {
        ZuvanLogger.LogDebugMessage("HandleBankInventoryUpdate");
        storageItems.Clear();
        List<int> missingIcons = [];
        bool open = false;
        MessageGuard.Run("HandleBankInventoryUpdate  Exception:", () =>
        {
            List<MessageRow> bagRows = props.Rows("numBags", BagKeys);
            open = props.Bool("open");
            foreach (MessageRow row in bagRows)
                storageItems[row.Index] = ReadBag(row);
            foreach (ItemRecord record in ItemRecord.AllIn(props))
            {
                ZuvanInventoryItem item = NewItem(record.TemplateId, missingIcons);
                ZuvanLogger.LogDebugMessage($"Got item: {item.name}");
                record.ReadStored(item);
                storageItems[record.BagNum].items[record.SlotNum] = item;
            }
        });
        RequestIcons(missingIcons);
        ZuvanLogger.LogDebugMessage($"HandleBankInventoryUpdate {Clock.Now}");
        ZuvanEventSystem.DispatchEvent(ClientEvents.BankUpdate, open ? "True" : "False");
        storageOpenLoc = ClientAPI.GetPlayerObject()?.Position ?? noStorage;
    }

    public void HandleCloseBankInventory(Props props) => ZuvanEventSystem.DispatchEvent(ClientEvents.CloseStorageWindow);

    static void DumpKeys(string prefix, Props props)
    {
        if (!ZuvanLogger.isLogDebug)
            return;
        string dump = string.Concat(props.Where(p => !p.Key.Contains("icon2")).Select(p => $" ; {p.Key} => {p.Value}\n"));
        foreach (char[] piece in dump.Chunk(DumpPieceLength))
            ZuvanLogger.LogDebugMessage(prefix + new string(piece));
    }

    static ZuvanInventoryItem NoteMissingIcon(ZuvanInventoryItem item, List<int> missingIcons)
    {
        if (item.Icon is null)
            missingIcons.Add(item.templateId);
        return item;
    }

    static void RequestIcons(List<int> templateIds)
    {
        if (templateIds.Count == 0)
            return;
        var request = new Props { ["objs"] = string.Concat(templateIds.Select(id => $"{id};")) };
        ZuvanClient.Required.NetworkHelper.GetIconPrefabs(request, "ItemIcon");
    }

    bool HeldForDefinitions(Props props, HeldMessages held, string handler)
    {
        if (itemdataloaded)
            return false;
        held.Hold(props);
        Definitions.LoadItemPrefabData();
        ZuvanLogger.LogDebugMessage($"{handler} item definition not loaded add queue");
        return true;
    }

    ZuvanInventoryItem NewItem(int templateId, List<int> missingIcons) => NoteMissingIcon(
        LoadItemPrefabData(templateId) ?? throw new InvalidDataException($"Item {templateId} has no definition."), missingIcons);

    ZuvanInventoryItem NewItem(string baseName, List<int> missingIcons) => NoteMissingIcon(
        LoadItemPrefabData(baseName) ?? throw new InvalidDataException($"Item \"{baseName}\" has no definition."), missingIcons);

    Bag ReadBag(MessageRow row)
    {
        var bag = new Bag { slotNum = row.Index, id = row.Int("ID"), name = row.String("Name") };
        bag.itemTemplate = LoadItemPrefabData(bag.name);
        bag.icon = bag.itemTemplate?.Icon;
        ZuvanLogger.LogDebugMessage($"Got bag with name: {bag.name}");
        int slots = row.Int("NumSlots");
        if (slots > Bag.MaxSlots)
            ZuvanLogger.LogWarning($"Bag {row.Index} has {slots} slots; only the first {Bag.MaxSlots} are used");
        bag.numSlots = Math.Clamp(slots, 0, Bag.MaxSlots);
        bag.isActive = slots != 0;
        return bag;
    }

    void ReadBagItems(Props props, List<int> missingIcons)
    {
        int templateId = -1;
        MessageGuard.Run(fault => $"HandleBagInventoryUpdate items {templateId} Exception:{fault}", () =>
        {
            ZuvanLogger.LogDebugMessage($"HandleBagInventoryUpdate numItems={props.Int("numItems")}");
            foreach (ItemRecord record in ItemRecord.AllIn(props))
            {
                (int bagNum, int slotNum, string baseName) = (record.BagNum, record.SlotNum, record.BaseName);
                templateId = record.TemplateId;
                ZuvanInventoryItem item = NewItem(templateId, missingIcons);
                ZuvanLogger.LogDebugMessage($"HandleBagInventoryUpdate: {baseName} bagNum={bagNum} slotNum={slotNum} inv={item}");
                record.ReadCarried(item);
                ZuvanLogger.LogDebugMessage($"Got item: {item.name}");
                bags[bagNum].items.Add(slotNum, item);
                record.ReadEnchantments(item);
            }
        });
    }

    void ReadEquippedItem(ItemRecord record, List<int> missingIcons)
    {
        if (record.IsEmpty)
            return;
        ZuvanInventoryItem item = NewItem(record.BaseName, missingIcons);
        ZuvanLogger.LogDebugMessage($"HandleEquippedInventoryUpdate name={record.BaseName} {item}");
        item.slot = record.Slot;
        record.ReadCarried(item);
        record.ReadEnchantments(item);
        equippedItems.Add(record.Index, item);
        ZuvanLogger.LogDebugMessage($"Added equipped item: {item.name} to slot: {record.Index}");
    }
}
