/*
 * Wears down the gear of players in combat on a timer, and mends it for money on request. Both
 * ways work on the same Wear count, which goes up from 0 to the durability in the item's row, and
 * both send the changed gear to the client. The conversation option only opens the client's
 * window; the repair itself arrives as a separate message and does not check for a smith.
 */
namespace Vorlesk.StandIn;

/// <summary>Gear wears in a fight, and a smith mends it. The client's window stays open, so any place will do.</summary>
public sealed class Repairs : ItemFeature
{
    /// <summary>
    /// An item with a durability of 60 lasts for about 60 × 8 = 480 seconds of fighting.
    /// </summary>
    const double SecondsOfFightingPerPoint = 8;

    /// <summary>The share of an item's cost that it takes to mend it from nothing. The client has the same figure.</summary>
    const float Rate = 0.5f;

    protected internal override void SetUp()
    {
        World.Feature<Conversations>().AddWindow("Repair", "Repair my gear", "repair_start");
        OnExtension("zv.REPAIR_ITEMS", Repair);
        World.Every(SecondsOfFightingPerPoint, () => World.Players.FindAll(player => player.Is(Stats.InCombat)).ForEach(Wear));
    }

    static IEnumerable<Item> AskedFor(Belongings owned, Props request)
    {
        if (request.Bool("repairAll"))
            return owned.Worn.Values.Concat(owned.BagPlaces.Select(place => place.Item).OfType<Item>());
        List<OID> named = request.ContainsKey("numItems") ? request.List<OID>("numItems", "itemOid") : [request.Oid("itemOid")];
        // An item that is named twice is charged once, and an unknown one is passed over.
        return named.Distinct().Select(oid => owned.Find(oid.ToLong())).OfType<Item>();
    }

    void Wear(Player player)
    {
        // Gear that has reached its durability is left out, so it wears no further and its owner
        // is not told again.
        List<Item> gear = [.. Owned(player).InUse.Select(worn => worn.Item).Where(item => item.Wear < RowOf(item).Durability)];
        gear.ForEach(item => item.Wear++);
        if (gear.Count > 0)
            SendEquipment(player);
        foreach (Item item in gear.Where(IsWornOut))
        {
            Talk.Inform(player, $"Your {RowOf(item).Name} is worn out, and does nothing for you until a smith has mended it.");
            World.Feature<Equipment>().Redress(player);
        }
    }

    void Repair(Player player, Props request)
    {
        Belongings owned = Owned(player);
        List<Item> damaged = [.. AskedFor(owned, request).Where(item => item.Wear > 0)];
        if (damaged.Count == 0)
        {
            player.RefuseWithCode("NoItemDurability");
            return;
        }

        // Costs are summed for each currency, cut to whole units and turned into the base
        // currency. Currencies with the same base then share one entry, so the check below sees
        // the full sum.
        Dictionary<int, long> bill = damaged
            .GroupBy(item => RowOf(item).Currency, (currency, items) => Currencies.InBase(currency, (long)items.Sum(CostOf)))
            .AggregateBy(cost => cost.Currency, 0L, (sum, cost) => sum + cost.Amount)
            .ToDictionary();
        // Every currency is checked before any is spent, so a repair is never paid for in part.
        if (bill.Any(cost => owned.MoneyIn(cost.Key) < cost.Value))
        {
            player.RefuseWithCode("NotEnoughCurrency");
            return;
        }

        foreach ((int currency, long amount) in bill)
            Purse.Spend(player, amount, currency);
        damaged.ForEach(item => item.Wear = 0);
        SendBags(player);
        SendEquipment(player);
        World.Feature<Equipment>().Redress(player);
        player.Send("repair_successful");
    }

    /// <summary>
    /// At a cost of 90 and a durability of 60, a wear of 20 costs 0.5 × 90 × 20 / 60 = 15. The
    /// least is 1 for each item.
    /// </summary>
    double CostOf(Item item) => Math.Max(Rate * RowOf(item).Cost * item.Wear / RowOf(item).Durability, 1);
}
