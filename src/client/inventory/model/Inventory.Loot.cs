namespace Zuvan;

public sealed partial class Inventory
{
    public void HandleLootList(Props props)
    {
        loot.Clear();
        lootCurr.Clear();
        List<int> missingIcons = [];
        Guarded("HandleLootList  Exception:", () =>
        {
            ZuvanLogger.LogDebugMessage($"Got Loot list with num items: {props.Int("numItems")}");
            lootTarget = props.Oid("lootTarget");
            foreach (int slot in props.Indices("numItems"))
                ReadLootItem(new(props, slot), slot, missingIcons);
            if (!props.ContainsKey("numCurr"))
                return;
            foreach (int i in props.Indices("numCurr"))
                lootCurr.Add(props.Int($"curr_{i}Id"), props.Int($"curr_{i}Count"));
        });
        RequestIcons(missingIcons);
        ZuvanLogger.LogDebugMessage($"HandleLootList {Clock.Now}");
        ZuvanEventSystem.DispatchEvent(ClientEvents.LootUpdate);
    }

    public void HandleInventoryEvent(Props props) => Guarded("HandleInventoryEvent  Exception:", () =>
    {
        ZuvanLogger.LogDebugMessage("HandleInventoryEvent");
        ZuvanEventSystem.DispatchEvent(
            ClientEvents.InventoryEvent, props.String("event"), $"{props.Int("itemID")}", $"{props.Int("count")}",
            props.String("data"));
    });

    public void HandleItemBroken(Props props) => GetItemByTemplateID(props.Int("item"))?.PlaySound(sounds => sounds.broke);

    void ReadLootItem(ItemRecord record, int slot, List<int> missingIcons)
    {
        if (record.Name.Length == 0)
            return;
        ZuvanInventoryItem item = NewItem(record.BaseName, missingIcons);
        record.ReadBasics(item);
        loot[slot] = item;
        ZuvanLogger.LogDebugMessage($"Added loot item: {item.name} to slot: {slot}");
    }

    void LootAllInReach(Vector3 playerPosition)
    {
        Props request = [];
        foreach (ZuvanMobNode mob in ClientAPI.WorldManager.GetMobNodes())
        {
            bool lootable = mob.Properties.TryGet("lootable", out bool flag) && flag;
            if (lootable && Vector3.Distance(mob.Position, playerPosition) < lootdistance)
                request.Add($"o{request.Count}", mob.Oid);
        }

        if (request.Count == 0)
            return;
        request.Add("num", request.Count);
        NetworkAPI.Send("inventory.LOOT_ALL_F", request);
    }

    void CloseDistantLoot(Vector3 playerPosition)
    {
        if (lootTarget is null)
            return;
        if (ClientAPI.GetObjectNode(lootTarget) is { } body
            && Vector3.Distance(playerPosition, body.GameObject?.Position ?? body.Position) <= WindowReach)
        {
            return;
        }

        lootTarget = null;
        ZuvanEventSystem.DispatchEvent(ClientEvents.CloseLootWindow);
    }
}
