/*
 * Adds two hand-written item messages, a harvest and a breakage, to three recorded ones about
 * bags, currencies and definitions.
 */
namespace Vorlesk.Journeys;

[Recorded("BagInventoryUpdate", "currencies", "inventory_definition")]
public sealed class HostileBagsJourney : HostileMessagesJourney
{
    [Sample("inventory_event")]
    static Props Event() => new() { ["event"] = "ItemHarvested", ["itemID"] = ItemIds.IronOre, ["count"] = 2, ["data"] = "" };

    [Sample("item_broken")]
    static Props Broken() => new() { ["item"] = ItemIds.IronSword };
}
