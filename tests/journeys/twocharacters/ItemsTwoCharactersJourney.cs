/*
 * Leaves the first character with a bag item, currency, an open bank, loot from a wolf and from
 * the ground, and a running equip cooldown. World features provide the first three and pushed
 * messages the loot.
 */
namespace Vorlesk.Journeys;

public sealed class ItemsTwoCharactersJourney : TwoCharactersJourney
{
    protected override void PlayFirst()
    {
        StandIn.World.Feature<Bags>().Give(Hero, ItemIds.KnightShield, 1);
        Leaves(() => Items.GetInventoryItem(ItemIds.KnightShield) is not null);

        StandIn.World.Feature<Purse>().Earn(Hero, 98_765, CurrencyTable.Crystals);
        // The threshold is the amount just earned, so a smaller balance of the second character's
        // own is no trace.
        Leaves(() => Items.Money.currencies[CurrencyTable.Crystals].current >= 98_765);

        StandIn.World.Feature<Bank>().Open(Hero);
        Leaves(() => Items.Bank.storageItems.Count > 0);

        // No items and one currency, so the currency alone has to fill the loot.
        Push("LootList", new()
        {
            ["lootTarget"] = OID.fromLong(WolfAt(0, 2).Oid),
            ["numItems"] = 0,
            ["numCurr"] = 1,
            ["curr_0Id"] = CurrencyTable.Copper,
            ["curr_0Count"] = 9,
        });
        Leaves(() => Items.Looting.lootTarget is not null || Items.Looting.lootCurr.Count > 0);

        Push("LootGroundUpdate", new()
        {
            ["num"] = 1,
            ["i0id"] = OID.fromLong(78),
            ["i0loc"] = Near(2, 0),
            ["i0tid"] = ItemIds.IronOre,
            ["i0s"] = 3,
            ["i0owner"] = Hero.Oid,
        });
        Leaves(() => GroundLootManager.Instance!.items.Count > 0);

        // As when the player leaves just after a change of weapon set.
        Items.equipCooldown = true;
        Leaves(() => Items.equipCooldown);
    }
}
