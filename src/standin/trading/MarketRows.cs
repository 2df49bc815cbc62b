using static Vorlesk.StandIn.ItemRows;

namespace Vorlesk.StandIn;

/// <summary>What the make-believe players deal in, and what they think it worth.</summary>
public static class MarketRows
{
    public const int ElvenHood = 700, TuskCharm = 701, BarrowBand = 702, MilitiaHelm = 703;
    public const int Kris = 704, DuellistsBlade = 705, Starcaller = 706, SpiritRod = 707, StalkersBow = 708;

    /// <summary>What a token is worth: a silver coin.</summary>
    public const int CopperForToken = 100;

    /// <summary>Gear that is made for one race or one class.</summary>
    internal static ItemRow[] Items =>
    [
        Worn(ElvenHood, "Pinewarden's Hood", "Hood", Uncommon, "Head", "Helmet", 3, "Hood").For("Race", "Elf"),
        Jewel(TuskCharm, "Tusk Charm", "Amulet", Uncommon, "Neck", "Necklaces").Stat("strength", 2).For("Race", "Beast"),
        Jewel(BarrowBand, "Barrow Band", "Ring", Uncommon, "Ring", "Ring", "Vitality +2").Stat("vitality", 2).For("Race", "Undead"),
        Worn(MilitiaHelm, "Militia Helm", "Helmet", Common, "Head", "Helmet", 3, "Helm").For("Race", "Human"),
        Weapon(Kris, "Night Kris", "Dagger", Rare, "Dagger", (9, 13), "Any Hand").For("Class", "Assassin"),
        Weapon(DuellistsBlade, "Duellist's Blade", "Sword", Rare, "Sword", (11, 15)).For("Class", "Warrior"),
        Weapon(Starcaller, "Starcaller", "EmberStaff", Rare, "Staff", (5, 8), "Two Hand").Made("Ember").Magic(12, 17)
            .For("Class", "Wizard"),
        Weapon(SpiritRod, "Spirit Rod", "Staff", Rare, "Staff", (6, 9), "Two Hand").Magic(11, 16).For("Class", "Shaman"),
        Weapon(StalkersBow, "Stalker's Bow", "Bow", Rare, "Bow", (11, 17), "Two Hand").For("Class", "Hunter"),
    ];

    /// <summary>One of each group that they keep offers and orders for, and bring when somebody orders it.</summary>
    internal static IEnumerable<Item> Traded =>
    [
        .. All.Concat(Items).Where(row => row.Sellable).Select(row => new Item(row.Id)),
        new(ItemIds.IronSword) { EnchantLevel = 2 },
        new(ItemIds.Cuirass) { EnchantLevel = 1 },
    ];

    /// <summary>
    /// Of one, in copper. No make-believe player pays more or asks for less, or one could live by buying here and selling there.
    /// </summary>
    public static long WorthOf(this ItemTable table, Item item) => Math.Max(table[item.Template].Cost, 1)
        + item.EnchantLevel * GearWork.EnchantingPrice + item.Gems.Sum(gem => table[gem].Cost);

    static ItemRow For(this ItemRow row, string kind, string name) => row with { Requirements = [new(kind, name, name)] };
}
