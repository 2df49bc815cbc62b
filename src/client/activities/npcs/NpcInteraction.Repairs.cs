namespace Zuvan;

// Pricing repairs, and asking for them.
public sealed partial class NpcInteraction
{
    const string RepairRequest = "zv.REPAIR_ITEMS";

    /// <summary>The share of an item's cost that it takes to mend it from nothing.</summary>
    public float repairRate = 0.5f;

    public void RepairItem(ZuvanInventoryItem item) =>
        AskToRepair(item.name, RepairCosts([item]), () => SendRepairItem(item.itemId));

    public void RepairItems(List<ZuvanInventoryItem> items) =>
        AskToRepair("these items", RepairCosts(items), () => SendRepairItems(items));

    public void RepairAllItems()
    {
        Inventory inventory = Inventory.Required;
        List<CurrencyAmount> costs = RepairCosts(inventory.equippedItems.Values.Concat(inventory.BagItems)
            .Where(item => item is { maxDurability: > 0, repairable: true } && item.durability != item.maxDurability));
        costs.ForEach(cost => ZuvanLogger.LogDebugMessage($"curr={cost.Id} {cost.Amount}"));
        AskToRepair("all items", costs, SendRepairAllItems);
    }

    public void SendRepairItem(OID? itemOid) =>
        NetworkAPI.SendForPlayer(RepairRequest, ("repairAll", false), ("itemOid", itemOid));

    public void SendRepairItems(List<ZuvanInventoryItem> items)
    {
        Props request = new Props { ["repairAll"] = false }.SetList("numItems", "itemOid", items.Select(item => item.itemId));
        NetworkAPI.SendForPlayer(RepairRequest, request);
    }

    public void SendRepairAllItems() => NetworkAPI.SendForPlayer(RepairRequest, ("repairAll", true), ("itemOid", null));

    /// <summary>One sum for each currency, in the order in which they first appear.</summary>
    List<CurrencyAmount> RepairCosts(IEnumerable<ZuvanInventoryItem> items) =>
        [.. items.GroupBy(item => item.currencyType).Select(alike => new CurrencyAmount(alike.Key, (long)alike.Sum(RepairCost)))];

    double RepairCost(ZuvanInventoryItem item) => item.maxDurability <= 0
        ? 1
        : Math.Max(repairRate * item.cost * (item.maxDurability - item.durability) / item.maxDurability, 1);

    void AskToRepair(string what, List<CurrencyAmount> costs, Action send)
    {
        string price = string.Join(" and ", costs.Select(cost => Inventory.Required.GetCostString(cost.Id, cost.Amount)));
        this.Ask($"Do you want to repair {what} for {price}?", send, static (request, accepted) =>
        {
            if (accepted)
                request();
        });
    }
}
