using static Vorlesk.StandIn.CraftedItems;
using static Vorlesk.StandIn.ItemIds;
using static Vorlesk.StandIn.ItemRows;
using static Vorlesk.StandIn.SkillIds;

namespace Vorlesk.StandIn;

/// <summary>The templates of the items that only gathering and crafting give.</summary>
public static class CraftedItems
{
    public const int SilverOre = 200, StarShard = 201, IronIngot = 202, Straps = 203, Poultice = 204;

    /// <summary>Each tier of the blade has the next number.</summary>
    public const int ValleyBlade = 210, BladeTiers = 5;

    public const int BlessScroll = 220, MagicStone = 221, DragonScroll = 222, WarScroll = 223;
}

/// <summary>What can be made, where and of what. Every character knows all of it.</summary>
public static class Recipes
{
    public const string Anvil = "Anvil", Cauldron = "Cauldron";

    /// <summary>The stations of upgrades, and of what the two villagers make to order.</summary>
    public const string Upgrade = "Blacksmith", AtTheSmiths = "CraftingBlacksmith", AtTheMedics = "CraftingMedic";

    /// <summary>What a recipe asks for that needs no station, and one for which every station will do.</summary>
    public const string NoStation = "none", AnyStation = "Any";

    static readonly int[] upgradeChances = [100, 80, 60, 40];

    public static IEnumerable<ItemRow> Items =>
    [
        Material(SilverOre, "Silver Ore", "SilverOre", "From the rich vein of the Old Diggings.") with { Quality = Uncommon },
        Material(StarShard, "Star Shard", "StarShard", "Still warm.") with { Quality = Rare },
        Material(IronIngot, "Iron Ingot", "Ingot", "Ready for the anvil."),
        Material(Straps, "Leather Straps", "Straps", "For grips and buckles."),
        Potion(Poultice, "Marshleaf Poultice", "Poultice", Common, "Restores 25 health.", ("health", 25)),
        .. Enumerable.Range(0, BladeTiers).Select(Blade),
        Charm(BlessScroll, CraftSource.BlessScroll, "GreenScroll", "A failure costs a grade, and not the item."),
        Charm(MagicStone, CraftSource.MagicStone, "MagicStone", "A failure leaves the item as it is."),
        Charm(DragonScroll, CraftSource.DragonScroll, "RedScroll", "It adds 10 to the chance; a failure costs a grade."),
        Charm(WarScroll, CraftSource.WarScroll, "GoldScroll", "It never fails, on an item of up to +2."),
    ];

    /// <summary>Upgrades and orders belong to no skill, which keeps them out of the recipe book.</summary>
    public static IEnumerable<RecipeRow> All =>
    [
        Craft(200, (IronIngot, 1), AnyStation, (Smithing, 1), (IronOre, 2)),
        Craft(201, (Straps, 1), NoStation, (Smithing, 1), (Pelt, 1)),
        Craft(202, (ValleyBlade, 1), Anvil, (Smithing, 1), (IronIngot, 2), (Straps, 1)),
        Craft(203, (Cuirass, 1), Anvil, (Smithing, 5), (IronIngot, 5), (SilverOre, 2), (Ruby, 3)),
        Craft(204, (Jerkin, 1), Cauldron, (Smithing, 1), (Pelt, 3)),
        Craft(210, (Poultice, 1), NoStation, (Herblore, 1), (Herb, 2)),
        Craft(211, (HealingDraught, 2), Cauldron, (Herblore, 1), (Herb, 2), (Meat, 1)),
        Craft(212, (ManaDraught, 2), Cauldron, (Herblore, 1), (Herb, 2), (SilverOre, 1)),
        .. upgradeChances.Select((chance, tier) =>
            Order(220 + tier, ValleyBlade + tier + 1, Upgrade, 50 * (tier + 1), (ValleyBlade + tier, 1), (IronOre, tier + 1)) with
            {
                Chance = chance,
            }),
        Order(230, BlessScroll, AtTheSmiths, 100, (SilverOre, 1), (Herb, 1)),
        Order(231, MagicStone, AtTheSmiths, 300, (StarShard, 1), (SilverOre, 2)),
        Order(232, DragonScroll, AtTheSmiths, 200, (SilverOre, 1), (Fang, 2)),
        Order(233, WarScroll, AtTheSmiths, 400, (StarShard, 2), (IronIngot, 1)),
        Order(240, HealingDraught, AtTheMedics, 8, (Herb, 2)),
        Order(241, ManaDraught, AtTheMedics, 8, (Herb, 2), (Fang, 1)),
        Order(242, Elixir, AtTheMedics, 60, (Herb, 4), (StarShard, 1)),
    ];

    static ItemRow Blade(int tier)
    {
        string name = tier == 0 ? "Valley Blade" : $"Valley Blade +{tier}";
        ItemRow blade = Weapon(ValleyBlade + tier, name, "ValleyBlade", Uncommon, "Sword", (10 + 3 * tier, 14 + 4 * tier));
        return blade.Made("Valley").Sockets(1) with
        {
            Cost = HomeMadeCost + 50 * tier,
            Quality = ItemRow.FirstUpgrade + tier,
            Tooltip = tier < BladeTiers - 1 ? "A blacksmith can upgrade it." : "No smith can better it.",
        };
    }

    /// <summary>Clients know these by their type, which is also their name.</summary>
    static ItemRow Charm(int id, string type, string icon, string effect) =>
        Thing(id, type, type, icon, Rare, 100, stack: 20) with { Tooltip = $"Drop it on the gear to upgrade. {effect}" };

    static RecipeRow Craft(int id, (int Item, int Count) makes, string station, (int, int) skill, params (int, int)[] needs)
    {
        ItemRow made = Items.Concat(ItemRows.All).First(item => item.Id == makes.Item);
        return new(id, made.Name, makes, needs) { Icon = made.Icon, Station = station, Skill = skill };
    }

    static RecipeRow Order(int id, int item, string station, int cost, params (int, int)[] needs) =>
        Craft(id, (item, 1), station, (-1, -1), needs) with { Cost = cost, Seconds = 0 };
}
