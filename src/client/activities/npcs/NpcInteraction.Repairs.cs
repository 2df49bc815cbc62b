/*
 * Prices repairs and asks the player before requesting them. Each public Repair method hands
 * AskToRepair a function that works out the costs and another that sends the request, so prices
 * can be worked out anew while the question stands; accepting runs the sender. The senders share
 * the name RepairRequest, and HandleRepaired ends the wait on it and announces that the repair is
 * complete.
 */
namespace Zuvan;

// Pricing repairs, and asking for them.
public sealed partial class NpcInteraction
{
    const string RepairRequest = "zv.REPAIR_ITEMS";

    /// <summary>The share of an item's cost that it takes to mend it from nothing.</summary>
    public float repairRate = 0.5f;

    public void RepairItem(ZuvanInventoryItem item) =>
        AskToRepair(item.name, () => CostsOf([item]), () => SendRepairItem(item.itemId));

    public void RepairItems(List<ZuvanInventoryItem> items) =>
        AskToRepair("these items", () => CostsOf(items), () => SendRepairItems(items));

    public void RepairAllItems() => AskToRepair("all items", CostsOfAll, SendRepairAllItems);

    public void SendRepairItem(OID? itemOid) =>
        NetworkAPI.SendForPlayerOnce(RepairRequest, ("repairAll", false), ("itemOid", itemOid));

    public void SendRepairItems(List<ZuvanInventoryItem> items)
    {
        Props request = new Props { ["repairAll"] = false }.SetList("numItems", "itemOid", items.Select(item => item.itemId));
        NetworkAPI.SendForPlayerOnce(RepairRequest, request);
    }

    public void SendRepairAllItems() => NetworkAPI.SendForPlayerOnce(RepairRequest, ("repairAll", true), ("itemOid", null));

    static void HandleRepaired(Props props)
    {
        NetworkAPI.EndWait(RepairRequest);
        ZuvanEventSystem.DispatchEvent(ClientEvents.RepairComplete);
    }

    /// <summary>One sum for each currency, in the order in which they first appear.</summary>
    List<CurrencyAmount> RepairCosts(IEnumerable<ZuvanInventoryItem> items) =>
        [.. items.GroupBy(item => item.currencyType).Select(alike => new CurrencyAmount(alike.Key, (long)alike.Sum(RepairCost)))];

    List<CurrencyAmount> CostsOf(List<ZuvanInventoryItem> items) => RepairCosts(items.Select(Inventory.Required.AsItStands));

    List<CurrencyAmount> CostsOfAll()
    {
        // Leaves out what has no durability, can't be repaired or isn't worn. Without the last
        // test an unworn item would still add the minimum price of 1.
        List<CurrencyAmount> costs = RepairCosts(Inventory.Required.Owned.Where(
            item => item is { maxDurability: > 0, repairable: true } && item.durability != item.maxDurability));
        costs.ForEach(cost => ZuvanLogger.LogDebugMessage($"curr={cost.Id} {cost.Amount}"));
        return costs;
    }

    /// <summary>
    /// A rate of 0.5, a cost of 200 and 25 of 100 durability left give 0.5 * 200 * 75 / 100 = 75.
    /// The least is 1, also for an item without durability. Fractions are kept until RepairCosts
    /// cuts each currency's sum to a whole number: two items at 1.5 make 3.
    /// </summary>
    double RepairCost(ZuvanInventoryItem item) => item.maxDurability <= 0
        ? 1
        : Math.Max(repairRate * item.cost * (item.maxDurability - item.durability) / item.maxDurability, 1);

    // A fight may wear the gear further before the answer.
    void AskToRepair(string what, Func<List<CurrencyAmount>> costs, Action send) => this.AskAsItStands(
        () =>
        {
            IEnumerable<string> prices = costs().Select(cost => Inventory.Required.GetCostString(cost.Id, cost.Amount));
            return $"Do you want to repair {what} for {string.Join(" and ", prices)}?";
        },
        send,
        static (request, accepted) =>
        {
            if (accepted)
                request();
        });
}
