namespace Zuvan;

// A request changes nothing here: the server decides, and its answer is the next snapshot.
public sealed partial class Inventory
{
    public const string SocketRequest = "inventory.INSERT_TO_SOCKET", SocketResetRequest = "inventory.SOCKETING_RESET";
    public const string EnchantRequest = "inventory.ENCHANT", SellRequest = "inventory.SELL_ITEM";
    public const string MoveRequest = "inventory.MOVE_ITEM";

    const string MoveBagCommand = "/moveBag";

    /// <summary>The kinds of the other changes. A shown one is on show before it is answered.</summary>
    const string Change = "change", ShownChange = "shown change";

    public void PlaceItemInBag(int bagNum, int slotNum, ZuvanInventoryItem item, int count, bool swap = false, bool isShown = false)
    {
        GetBagData(bagNum)?.awaited[slotNum] = Clock.Now;
        BeginChange(item, isShown);
        NetworkAPI.Send(MoveRequest, MoveOf(bagNum, slotNum, item, count, swap));
    }

    /// <summary>
    /// Uses a scroll or a stone up on the item in a slot, by moving it there. The same is not sent again before the answer.
    /// </summary>
    public void ApplyToItem(int bagNum, int slotNum, ZuvanInventoryItem scroll)
    {
        if (NetworkAPI.TryBeginWait(MoveRequest, (scroll.itemId, bagNum, slotNum)))
            NetworkAPI.Send(MoveRequest, MoveOf(bagNum, slotNum, scroll, scroll.count, swap: true));
    }

    /// <summary>Hangs a bag item on the bag bar.</summary>
    public void PlaceItemAsBag(ZuvanInventoryItem item, int slot) => SendChange($"/placeBag {item.itemId} {slot}");

    /// <summary>The two places exchange what they have, so the same asked twice would change it back.</summary>
    public void MoveBag(int bagSlot, int targetSlot) => NetworkAPI.SendCommandOnce($"{MoveBagCommand} {bagSlot} {targetSlot}");

    /// <summary>Takes a bag off the bag bar and puts it into another bag.</summary>
    public void PlaceBagAsItem(int bagSlot, int bagNum, int slotNum) =>
        SendChange($"/removeBag {bagSlot} {bagNum} {slotNum}");

    /// <summary>Deletes the first item of that name in the last bag that has one.</summary>
    public void DeleteItemWithName(string name)
    {
        if (bags.Values.Reverse().SelectMany(bag => bag.items.Values).FirstOrDefault(item => item.name == name) is { } found)
            SendChange($"/deleteItem {found.itemId}");
    }

    /// <summary>It names the stack as it is by now, since that is what goes.</summary>
    /// <param name="drop">Onto the ground, rather than for good.</param>
    public string ThrowAwayQuestion(ZuvanInventoryItem item, bool drop) =>
        $"{(drop ? "Drop" : "Delete").Translate()} {AsItStands(item).NameOfStack}?";

    public void DeleteItemStack(ZuvanInventoryItem item)
    {
        item.PlaySound(sounds => sounds.delete);
        SendChange($"/deleteItemStack {item.itemId}");
    }

    /// <summary>The answer of a confirmation box.</summary>
    public void DeleteItemStack(object? item, bool accepted)
    {
        if (accepted && item is ZuvanInventoryItem confirmed)
            DeleteItemStack(confirmed);
    }

    public void DropItemOnGround(ZuvanInventoryItem? item)
    {
        if (item?.itemId is { } id)
            SendChange("inventory.DROP_ITEM_GROUND", ("item", id.ToLong()));
    }

    /// <summary>The answer of a confirmation box.</summary>
    public void DropItemOnGround(object? item, bool accepted)
    {
        if (accepted)
            DropItemOnGround(item as ZuvanInventoryItem);
    }

    /// <summary>Splits the amount off into the first free slot. False when nothing was asked for.</summary>
    public bool CreateSplitStack(ZuvanInventoryItem item, int amount)
    {
        if (item.count == 1 || !IsItemInInventory(item) || !FindFreeInventorySlot(out int bagNum, out int slotNum))
            return false;
        PlaceItemInBag(bagNum, slotNum, item, amount);
        return true;
    }

    public void EquipItemInSlot(ZuvanInventoryItem item, string slotName) =>
        SendChange("zv.EQUIP_ITEM_IN_SLOT", ("itemOid", item.itemId), ("slotName", slotName));

    public void UnequipAmmo(ZuvanInventoryItem? item) => item?.Activate();

    public void RequestBankInfo() => NetworkAPI.Send("zv.GET_BANK_ITEMS");

    public void PlaceItemInBank(int bagNum, int slotNum, ZuvanInventoryItem item, int count, bool swap, bool isShown = false)
    {
        Bank.storageItems.GetValueOrDefault(bagNum)?.awaited[slotNum] = Clock.Now;
        BeginChange(item, isShown);
        NetworkAPI.Send(
            "zv.STORE_ITEM_IN_BANK",
            ("bagNum", bagNum), ("bankSlot", slotNum), ("itemOid", item.itemId), ("count", count), ("swap", swap));
    }

    /// <summary>Into the bank's first empty slot, if it has one and the item is not on its way already.</summary>
    public void PlaceItemInBank(ZuvanInventoryItem item, int count)
    {
        if (!NetworkAPI.IsWaiting(Change, item.itemId) && Bank.storageItems.FindSlot(out int bagNum, out int slotNum))
            PlaceItemInBank(bagNum, slotNum, item, count, false);
    }

    /// <summary>The whole stack, into the bags' first empty slot, if they have one.</summary>
    public void RetrieveItemFromBank(ZuvanInventoryItem item)
    {
        if (NetworkAPI.IsWaiting(Change, item.itemId) || !bags.FindSlot(out int bagNum, out int slotNum))
            return;
        bags[bagNum].awaited[slotNum] = Clock.Now;
        BeginChange(item);
        NetworkAPI.Send(
            "zv.RETRIEVE_ITEM_FROM_BANK",
            ("containerNum", bagNum), ("slotNum", slotNum), ("itemOid", item.itemId), ("count", item.count));
    }

    /// <summary>Puts <paramref name="item"/>, a gem, into <paramref name="socketItem"/>, which has sockets.</summary>
    public void EmbedInTheSlot(ZuvanInventoryItem? item, ZuvanInventoryItem? socketItem) =>
        RequestSocketing(nameof(EmbedInTheSlot), SocketRequest, item, socketItem);

    /// <summary>Asks what <see cref="EmbedInTheSlot"/> would cost.</summary>
    public void SocketingCost(ZuvanInventoryItem? item, ZuvanInventoryItem? socketItem) =>
        RequestSocketing(nameof(SocketingCost), "inventory.SOCKETING_DETAIL", item, socketItem);

    /// <summary>Empties the item's sockets.</summary>
    public void ResetSloctsSlot(ZuvanInventoryItem? item) =>
        RequestWork(nameof(ResetSloctsSlot), SocketResetRequest, item);

    public void ResetSocketsCost(ZuvanInventoryItem? item) =>
        RequestWork(nameof(ResetSocketsCost), "inventory.SOCKETING_RESET_DETAIL", item);

    public void EnchantItem(ZuvanInventoryItem? item) => RequestWork(nameof(EnchantItem), EnchantRequest, item);

    public void EnchantCost(ZuvanInventoryItem? item) => RequestWork(nameof(EnchantCost), "inventory.ENCHANTING_DETAIL", item);

    static Props MoveOf(int bagNum, int slotNum, ZuvanInventoryItem item, int count, bool swap) => new()
    {
        ["bagNum"] = bagNum,
        ["slotNum"] = slotNum,
        ["itemOid"] = item.itemId,
        ["count"] = count,
        ["swap"] = swap,
    };

    void BeginChange(ZuvanInventoryItem item, bool isShown = false)
    {
        NetworkAPI.BeginWait(isShown ? ShownChange : Change, item.itemId, costs: false);
        if (isShown)
            givenUpAt = Clock.Now + NetworkAPI.SecondsToDoubt;
    }

    static void SendChange(string subtype, params ReadOnlySpan<(string Key, object? Value)> properties)
    {
        NetworkAPI.BeginWait(Change, costs: false);
        NetworkAPI.Send(subtype, properties);
    }

    static void SendChange(string command)
    {
        NetworkAPI.BeginWait(Change, costs: false);
        NetworkAPI.SendCommand(command);
    }

    static void RequestSocketing(string operation, string subtype, ZuvanInventoryItem? item, ZuvanInventoryItem? socketItem)
    {
        ZuvanLogger.LogDebugMessage(operation);
        if (item is not null && socketItem is not null)
            SendLogged(operation, subtype, new() { ["socketItemOid"] = socketItem.itemId, ["itemOid"] = item.itemId });
    }

    static void RequestWork(string operation, string subtype, ZuvanInventoryItem? item)
    {
        ZuvanLogger.LogDebugMessage(operation);
        if (item is not null)
            SendLogged(operation, subtype, new() { ["itemOid"] = item.itemId });
    }

    static void SendLogged(string operation, string subtype, Props request)
    {
        bool onlyAsksForPrice = subtype.EndsWith("DETAIL", StringComparison.Ordinal);
        if (onlyAsksForPrice)
            NetworkAPI.Send(subtype, request);
        else if (!NetworkAPI.SendOnce(subtype, request))
            return;
        ZuvanLogger.LogDebugMessage($"{operation} send {request}");
    }
}
