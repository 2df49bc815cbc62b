/*
 * Supplies messages that list items: a target's items, the bank, storage, loot and things on the
 * ground. Bank and Loot start from a copy of OneSword and add their own keys, so a change to the
 * sword reaches those messages too.
 */
namespace Vorlesk.Journeys;

public sealed class HostileItemListsJourney : HostileMessagesJourney
{
    /// <summary>
    /// Each count goes with keys numbered from 0: one item means item_0, and its one resistance,
    /// stat and socket are each number 0 within it. Raising a count calls for another set of keys.
    /// </summary>
    [Sample("TargetItemData")]
    static Props OneSword() => new()
    {
        ["numItems"] = 1,
        ["item_0TemplateID"] = ItemIds.IronSword,
        ["item_0Id"] = OID.fromLong(77),
        ["item_0Count"] = 1,
        ["item_0Name"] = "Iron Sword",
        ["item_0BaseName"] = "Iron Sword",
        ["item_0Bound"] = false,
        ["item_0EnergyCost"] = 0,
        ["item_0MaxDurability"] = 10,
        ["item_0Durability"] = 5,
        ["item_0DamageValue"] = 4,
        ["item_0DamageType"] = "slash",
        ["item_0Delay"] = 2000,
        ["item_0NumResistances"] = 1,
        ["item_0Resist_0Name"] = "fire",
        ["item_0Resist_0Value"] = 2,
        ["item_0NumStats"] = 1,
        ["item_0Stat_0Name"] = "defence",
        ["item_0Stat_0Value"] = 2,
        ["item_0NumSocket"] = 1,
        ["item_0socket_0Type"] = "Gems",
        ["item_0socket_0Id"] = 0,
        ["item_0socket_0Item"] = -1,
        ["item_0socket_0ItemOid"] = 0L,
        ["item_0dynamic_stats"] = new Props { ["defence"] = 3 },
    };

    /// <summary>
    /// Places the copied sword in slot 0 of bag 0, which has to be among the bags listed.
    /// </summary>
    [Sample("BankInventoryUpdate")]
    static Props Bank() => new(OneSword())
    {
        ["open"] = true,
        ["numBags"] = 1,
        ["bag_0ID"] = 0,
        ["bag_0Name"] = "",
        ["bag_0NumSlots"] = 8,
        ["item_0BagNum"] = 0,
        ["item_0SlotNum"] = 0,
    };

    /// <summary>
    /// With both counts at zero there are no numbered keys to give.
    /// </summary>
    [Sample("StorageInventoryUpdate")]
    static Props EmptyStorage() => new() { ["open"] = true, ["numBags"] = 0, ["numItems"] = 0 };

    [Sample("LootList")]
    Props Loot() => new(OneSword()) { ["lootTarget"] = WolfOid, ["numCurr"] = 1, ["curr_0Id"] = 1, ["curr_0Count"] = 9 };

    /// <summary>
    /// Ground loot has its own short keys, so it cannot build on OneSword.
    /// </summary>
    [Sample("LootGroundUpdate")]
    Props GroundLoot() => new()
    {
        ["num"] = 1,
        ["i0id"] = OID.fromLong(78),
        ["i0loc"] = Near(2, 0),
        ["i0tid"] = ItemIds.IronOre,
        ["i0s"] = 3,
        ["i0owner"] = Hero.Oid,
    };
}
