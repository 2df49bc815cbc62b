namespace Zuvan;

// The server describes the bags, the equipment and the bank whole, each in one message.
public sealed partial class Inventory
{
    const int DumpPieceLength = 10_000;

    public void HandleBagInventoryUpdate(Props props)
    {
        ZuvanLogger.LogDebugMessage("HandleBagInventoryUpdate");
        if (HeldForDefinitions(props, itemMsgQueue, nameof(HandleBagInventoryUpdate)))
            return;
        DumpKeys("HandleBagInventoryUpdate: keys:", props);
        bags.Clear();
        List<int> missingIcons = [];
        Guarded("HandleBagInventoryUpdate Bag Exception:", () =>
        {
            sellFactor = props.Float("SellFactor");
            foreach (int number in props.Indices("numBags"))
            {
                bags[number] = ReadBag(props, number);
                if (bags[number].itemTemplate is { } template)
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
        Guarded("HandleEquippedInventoryUpdate Bag Exception:", () =>
        {
            setSelected = props.String("setSelected", setSelected);
            ZuvanLogger.LogDebugMessage($"HandleEquippedInventoryUpdate numSlots={props.Int("numSlots")}");
            foreach (int index in props.Indices("numSlots"))
                ReadEquippedItem(new(props, index), index, missingIcons);
        });

        int ammo = props.Int("equippedAmmo");
        equippedAmmo = ammo < 1 ? null : GetItemByTemplateID(ammo);
        equippedAmmo?.count = GetCountOfItem(ammo);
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
        Guarded("HandleBankInventoryUpdate  Exception:", () =>
        {
            int bagCount = props.CountOf("numBags");
            open = props.Bool("open");
            for (int number = 0; number < bagCount; number++)
                storageItems[number] = ReadBag(props, number);
            foreach (int index in props.Indices("numItems"))
            {
                var record = new ItemRecord(props, index);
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

    bool HeldForDefinitions(Props props, List<Props> held, string handler)
    {
        if (itemdataloaded)
            return false;
        held.Add(props);
        Definitions.LoadItemPrefabData();
        Log.Warning($"{handler} item definition not loaded add queue");
        return true;
    }

    ZuvanInventoryItem NewItem(int templateId, List<int> missingIcons) => NoteMissingIcon(
        LoadItemPrefabData(templateId) ?? throw new InvalidDataException($"Item {templateId} has no definition."), missingIcons);

    ZuvanInventoryItem NewItem(string baseName, List<int> missingIcons) => NoteMissingIcon(
        LoadItemPrefabData(baseName) ?? throw new InvalidDataException($"Item \"{baseName}\" has no definition."), missingIcons);

    Bag ReadBag(Props props, int number)
    {
        var bag = new Bag { slotNum = number, id = props.Int($"bag_{number}ID"), name = props.String($"bag_{number}Name") };
        bag.itemTemplate = LoadItemPrefabData(bag.name);
        bag.icon = bag.itemTemplate?.Icon;
        ZuvanLogger.LogDebugMessage($"Got bag with name: {bag.name}");
        int slots = props.Int($"bag_{number}NumSlots");
        if (slots > Bag.MaxSlots)
            ZuvanLogger.LogWarning($"Bag {number} has {slots} slots; only the first {Bag.MaxSlots} are used");
        bag.numSlots = Math.Clamp(slots, 0, Bag.MaxSlots);
        bag.isActive = slots != 0;
        return bag;
    }

    void ReadBagItems(Props props, List<int> missingIcons)
    {
        int templateId = -1;
        try
        {
            ZuvanLogger.LogDebugMessage($"HandleBagInventoryUpdate numItems={props.Int("numItems")}");
            foreach (int index in props.Indices("numItems"))
            {
                var record = new ItemRecord(props, index);
                (int bagNum, int slotNum, string baseName) = (record.BagNum, record.SlotNum, record.BaseName);
                templateId = record.TemplateId;
                ZuvanInventoryItem item = NewItem(templateId, missingIcons);
                ZuvanLogger.LogDebugMessage($"HandleBagInventoryUpdate: {baseName} bagNum={bagNum} slotNum={slotNum} inv={item}");
                record.ReadCarried(item);
                ZuvanLogger.LogDebugMessage($"Got item: {item.name}");
                bags[bagNum].items.Add(slotNum, item);
                record.ReadEnchantments(item);
            }
        }
        catch (Exception e)
        {
            Log.Error($"HandleBagInventoryUpdate items {templateId} Exception:{e}");
        }
    }

    void ReadEquippedItem(ItemRecord record, int index, List<int> missingIcons)
    {
        if (record.IsEmpty)
            return;
        ZuvanInventoryItem item = NewItem(record.BaseName, missingIcons);
        ZuvanLogger.LogDebugMessage($"HandleEquippedInventoryUpdate name={record.BaseName} {item}");
        item.slot = record.Slot;
        record.ReadCarried(item);
        record.ReadEnchantments(item);
        equippedItems.Add(index, item);
        ZuvanLogger.LogDebugMessage($"Added equipped item: {item.name} to slot: {index}");
    }
}
