namespace Zuvan;

/// <summary>The loot that lies open before the player, and the key that takes all loot in reach.</summary>
public sealed class Looting
{
    /// <summary>How far, in metres, the player may walk from the body before its window closes.</summary>
    const float WindowReach = 5;

    const string ListCommand = "/getLootList", TakeCommand = "/lootItem", TakeAllCommand = "/lootAll";

    /// <summary>By loot slot; empty slots leave gaps.</summary>
    public readonly OrderedDictionary<int, ZuvanInventoryItem> loot = [];

    /// <summary>The amount of each currency in the open loot.</summary>
    public readonly OrderedDictionary<int, int> lootCurr = [];

    public OID? lootTarget;

    /// <summary>The reach of the loot-all key, in metres.</summary>
    public float lootdistance = 5;

    public IEnumerable<ZuvanInventoryItem> ItemsLeft => loot.Values.Where(item => IsLeft($"{item.itemId}"));

    public IEnumerable<KeyValuePair<int, int>> CurrenciesLeft => lootCurr.Where(money => IsLeft($"{money.Key}"));

    /// <summary>Closing the window empties it.</summary>
    public bool IsOpen(long body) => lootTarget?.ToLong() == body && (loot.Count > 0 || lootCurr.Count > 0);

    /// <summary>The list that comes opens the window, and is no answer to what is taken meanwhile.</summary>
    public static void AskFor(long body) => NetworkAPI.SendTargetedCommandOnce(body, ListCommand, costs: false);

    public void HandleLootList(Props props)
    {
        NetworkAPI.EndWait(ListCommand, TakeCommand, TakeAllCommand);
        Empty();
        var items = new SnapshotItems();
        MessageGuard.Run("HandleLootList  Exception:", () =>
        {
            ZuvanLogger.LogDebugMessage($"Got Loot list with num items: {props.Int("numItems")}");
            lootTarget = props.Oid("lootTarget");
            ItemRecord.AllIn(props).HandleEach(record => ReadLootItem(record, items));
            if (props.ContainsKey("numCurr"))
                props.Rows("numCurr", "curr_#*").HandleEach(row => lootCurr.Add(row.Int("Id"), row.Int("Count")));
        });
        items.RequestIcons();
        ZuvanLogger.LogDebugMessage($"HandleLootList {Clock.Now}");
        ZuvanEventSystem.DispatchEvent(ClientEvents.LootUpdate);
    }

    /// <param name="id">An item's in hexadecimal, or a currency's in decimal.</param>
    public void Take(string id)
    {
        if (lootTarget is not null)
            NetworkAPI.SendTargetedCommandOnce(lootTarget.ToLong(), $"{TakeCommand} {id}");
    }

    public void TakeAll()
    {
        if (lootTarget is not null)
            NetworkAPI.SendTargetedCommandOnce(lootTarget.ToLong(), TakeAllCommand);
    }

    public void LootAllInReach(Vector3 playerPosition)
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

    public void CloseIfLeft(Vector3 playerPosition)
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

    public void Empty()
    {
        loot.Clear();
        lootCurr.Clear();
    }

    public void Forget()
    {
        Empty();
        lootTarget = null;
    }

    bool IsLeft(string id) => lootTarget?.ToLong() is long body
        && !NetworkAPI.IsWaiting($"{TakeCommand} {id}", body) && !NetworkAPI.IsWaiting(TakeAllCommand, body);

    void ReadLootItem(ItemRecord record, SnapshotItems items)
    {
        if (record.Name.Length == 0 || items.NewItem(record.BaseName) is not { } item)
            return;
        record.ReadBasics(item);
        loot[record.Index] = item;
        ZuvanLogger.LogDebugMessage($"Added loot item: {item.name} to slot: {record.Index}");
    }
}
