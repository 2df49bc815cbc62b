/*
 * Keeps the loot the server last listed, asks for everything lootable nearby, and closes the loot
 * window when its source is gone or too far away. HandleLootList replaces items and money and sets
 * lootTarget, which CloseDistantLoot then checks against the player's position. LootAllInReach
 * depends on neither and searches the mobs afresh.
 */
namespace Zuvan;

public sealed partial class Inventory
{
    public void HandleLootList(Props props)
    {
        loot.Clear();
        lootCurr.Clear();
        List<int> missingIcons = [];
        MessageGuard.Run("HandleLootList  Exception:", () =>
        {
            ZuvanLogger.LogDebugMessage($"Got Loot list with num items: {props.Int("numItems")}");
            lootTarget = props.Oid("lootTarget");
            foreach (ItemRecord record in ItemRecord.AllIn(props))
                ReadLootItem(record, missingIcons);
            // Money is optional in the message. The return leaves only the guarded function, so
            // the icons are still requested and the window is still told.
            if (!props.ContainsKey("numCurr"))
                return;
            foreach (MessageRow row in props.Rows("numCurr", "curr_#*"))
                lootCurr.Add(row.Int("Id"), row.Int("Count"));
        });
        RequestIcons(missingIcons);
        ZuvanLogger.LogDebugMessage($"HandleLootList {Clock.Now}");
        ZuvanEventSystem.DispatchEvent(ClientEvents.LootUpdate);
    }

    public void HandleInventoryEvent(Props props) => MessageGuard.Run("HandleInventoryEvent  Exception:", () =>
    {
        ZuvanLogger.LogDebugMessage("HandleInventoryEvent");
        ZuvanEventSystem.DispatchEvent(
            ClientEvents.InventoryEvent, props.String("event"), $"{props.Int("itemID")}", $"{props.Int("count")}",
            props.String("data"));
    });

    /// <summary>
    /// The sound comes from a new item built from the definition, so the broken one need not be in
    /// the bags; without a definition nothing plays.
    /// </summary>
    public void HandleItemBroken(Props props) => GetItemByTemplateID(props.Int("item"))?.PlaySound(sounds => sounds.broke);

    void ReadLootItem(ItemRecord record, List<int> missingIcons)
    {
        // A record without a name is an empty slot. Slots keep their own numbers: if 1 of 0 to 2
        // is empty, the keys are 0 and 2.
        if (record.Name.Length == 0)
            return;
        ZuvanInventoryItem item = NewItem(record.BaseName, missingIcons);
        record.ReadBasics(item);
        loot[record.Index] = item;
        ZuvanLogger.LogDebugMessage($"Added loot item: {item.name} to slot: {record.Index}");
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
        // The count must be added last, because the keys are numbered by the size of the request.
        // Two mobs in reach give o0, o1 and num = 2.
        request.Add("num", request.Count);
        NetworkAPI.Send("inventory.LOOT_ALL_F", request);
    }

    void CloseDistantLoot(Vector3 playerPosition)
    {
        if (lootTarget is null)
            return;
        // A body that no longer exists counts as out of reach and closes the window too.
        if (ClientAPI.GetObjectNode(lootTarget) is { } body
            && Vector3.Distance(playerPosition, body.GameObject?.Position ?? body.Position) <= WindowReach)
        {
            return;
        }

        // Cleared before the event, so the next call stops at the null check instead of closing
        // the window again.
        lootTarget = null;
        ZuvanEventSystem.DispatchEvent(ClientEvents.CloseLootWindow);
    }
}
