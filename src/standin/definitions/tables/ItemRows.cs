/*
 * Builds item rows in a few chained steps. Thing makes the plain row; Gear, Potion, Bag, Scroll,
 * Gem and Material add to it, and Weapon, Worn and Jewel add to Gear. The extension methods then
 * return changed copies, so a chain has to keep the last result, and a with at its end overrides
 * what the makers worked out. Order matters where a step reads an earlier one: Made needs Display
 * filled, and the sound is chosen in Thing, before any icon is replaced. All joins the five groups
 * into one sequence.
 */
using static Vorlesk.StandIn.ItemIds;

namespace Vorlesk.StandIn;

/// <summary>The common items of the sample world, and the makers of rows, which features use for their own too.</summary>
static class ItemRows
{
    /// <summary>
    /// Both the slot count of the Pedlar's Backpack and its price rest on this: Bag asks 50 a slot,
    /// so 600.
    /// </summary>
    public const int BackpackSlots = 12;

    const string GroundModel = "Assets/Resources/Ground/Item.prefab";
    /// <summary>
    /// Written into gear by Sockets and into gems by Gem, so that both sides carry the same word.
    /// </summary>
    const string GemSocket = "Crystal";
    /// <summary>
    /// These numbers feed the price, durability and score formulas of Gear and match those that
    /// GameOptions sends, so renumbering one changes its gear and breaks the match.
    /// </summary>
    public const int Poor = 1, Common = 2, Uncommon = 3, Rare = 4, Epic = 5, Legendary = 6;

    /// <summary>What gear costs that takes seconds to make of ore or pelts, which are to be had for coppers.</summary>
    public const int HomeMadeCost = 44;

    /// <summary>
    /// Every read builds the rows anew, since the groups are computed properties. Identifiers must
    /// differ across all groups for the rows to fill a DefinitionTable, whose dictionary throws on
    /// a duplicate.
    /// </summary>
    public static IEnumerable<ItemRow> All => Weapons.Concat(Armour).Concat(Jewellery).Concat(Supplies).Concat(Materials);

    /// <summary>
    /// A with after a chain applies to the finished row, so the Iron Sword's Cost of 44 replaces
    /// the 320 that Gear computes. The pick goes through Thing, not Weapon, so it gets no damage or
    /// durability there and sets its own slot and display.
    /// </summary>
    static ItemRow[] Weapons =>
    [
        Weapon(RustySword, "Rusty Sword", "RustySword", Poor, "Sword", (3, 5)).Made("Rusty"),
        Weapon(IronSword, "Iron Sword", "Sword", Common, "Sword", (6, 9)).Sockets(1) with
        {
            Cost = HomeMadeCost,
            Set = 1,
            Tooltip = "Issued to every warden of the valley.",
        },
        Weapon(RuneSword, "Runeblade", "RuneSword", Epic, "Sword", (14, 20)).Made("Rune").Stat("strength", 4).Sockets(3) with
        {
            Binding = ItemRow.BindsWhenWorn,
            Tooltip = "The runes grow warm near the standing stones.",
        },
        Weapon(Greatsword, "Barrow Greatsword", "Greatsword", Rare, "Greatsword", (16, 24), "Two Hand").Sockets(2).From(3),
        Weapon(Dagger, "Skinning Knife", "Dagger", Common, "Dagger", (4, 7), "Any Hand").Sockets(1),
        Weapon(Axe, "Woodcutter's Axe", "Axe", Uncommon, "Axe", (8, 12)).Stat("strength", 1),
        Weapon(Bow, "Ash Bow", "Bow", Common, "Bow", (5, 9), "Two Hand").Sockets(1),
        Weapon(Longbow, "Gilded Longbow", "Longbow", Legendary, "Bow", (18, 27), "Two Hand").Made("Gilded")
            .Stat("dexterity", 6).From(5),
        Weapon(Staff, "Rimewood Staff", "Staff", Common, "Staff", (3, 6), "Two Hand").Magic(7, 11).Sockets(1),
        Weapon(EmberStaff, "Ember Staff", "EmberStaff", Epic, "Staff", (6, 9), "Two Hand").Made("Ember")
            .Magic(16, 23).Sockets(3),
        Thing(Pickaxe, "Miner's Pick", "Tool", "Pickaxe", Common, 60) with
        {
            Slot = "Main Hand",
            Display = "Pickaxe",
            Tooltip = "A miner's pride, though the valley's ore can be worked without one.",
        },
        Thing(Arrows, "Fletched Arrows", "Ammo", "Arrows", Common, 4, stack: 200) with { AmmoType = 1 },
    ];

    /// <summary>
    /// Pauldrons and Belt leave Display empty, so calling Made on them would give a bare prefix
    /// such as "Knight/".
    /// </summary>
    static ItemRow[] Armour =>
    [
        Worn(OakShield, "Oak Shield", "Shield", Common, "Off Hand", "Shield", 4, "Shield") with { Set = 1 },
        Worn(KnightShield, "Knight's Shield", "KnightShield", Rare, "Off Hand", "Shield", 9, "Shield").Made("Knight").Sockets(1),
        Worn(Helm, "Steel Helm", "Helmet", Uncommon, "Head", "Helmet", 5, "Helm"),
        Worn(Hood, "Poacher's Hood", "Hood", Common, "Head", "Helmet", 2, "Hood").Stat("dexterity", 1),
        Worn(Hat, "Hedge Wizard's Hat", "Hat", Uncommon, "Head", "Helmet", 1, "Hat").Stat("intelligence", 2),
        Worn(Tunic, "Fur Tunic", "Tunic", Common, "Chest", "Armor", 4, "FurChest").Sockets(1),
        Worn(Jerkin, "Leather Jerkin", "Jerkin", Common, "Chest", "Armor", 5, "LeatherChest").Sockets(1) with
        {
            Cost = HomeMadeCost,
        },
        Worn(Cuirass, "Warden's Cuirass", "Cuirass", Rare, "Chest", "Armor", 12, "PlateChest").Stat("vitality", 2).Sockets(2),
        Worn(MilitiaPlate, "Militia Breastplate", "Cuirass", Common, "Chest", "Armor", 5, "PlateChest").Sockets(1),
        Worn(Robe, "Scholar's Robe", "Robe", Uncommon, "Chest", "Armor", 3, "RobeChest").Stat("magical_defence", 6).Sockets(1),
        Worn(Pauldrons, "Steel Pauldrons", "Pauldrons", Uncommon, "Shoulder", "Pauldrons", 4),
        Worn(Gloves, "Leather Gloves", "Gloves", Common, "Hands", "Gloves", 1, "LeatherHands"),
        Worn(Gauntlets, "Steel Gauntlets", "Gauntlets", Uncommon, "Hands", "Gloves", 3, "PlateHands"),
        Worn(Trousers, "Leather Trousers", "Trousers", Common, "Legs", "Trousers", 2, "LeatherLegs"),
        Worn(MilitiaGreaves, "Militia Greaves", "Greaves", Common, "Legs", "Trousers", 2, "PlateLegs"),
        Worn(Greaves, "Steel Greaves", "Greaves", Uncommon, "Legs", "Trousers", 6, "PlateLegs"),
        Worn(Boots, "Walking Boots", "Boots", Common, "Feet", "Shoes", 1, "LeatherFeet"),
        Worn(MilitiaSabatons, "Militia Sabatons", "Sabatons", Common, "Feet", "Shoes", 1, "PlateFeet"),
        Worn(Sabatons, "Steel Sabatons", "Sabatons", Uncommon, "Feet", "Shoes", 3, "PlateFeet"),
        Worn(Windwalkers, "Windwalkers", "Boots", Epic, "Feet", "Shoes", 4, "Windwalkers").Stat("dexterity", 4),
        Worn(Belt, "Studded Belt", "Belt", Common, "Waist", "Belt", 1),
        Worn(Cloak, "Traveller's Cloak", "Cloak", Uncommon, "Back", "Cloak", 2, "Cloak"),
    ];

    // The client lists no stats of a ring, so its description names them.
    static ItemRow[] Jewellery =>
    [
        Jewel(Ring, "Gold Band", "Ring", Uncommon, "Ring", "Ring", "A plain ring, worn smooth. Vitality +1").Stat("vitality", 1),
        Jewel(SapphireRing, "Sapphire Ring", "SapphireRing", Rare, "Ring", "Ring", "Cold to the touch. Intelligence +3")
            .Stat("intelligence", 3),
        Jewel(Amulet, "Amulet of the Stones", "Amulet", Legendary, "Neck", "Necklaces").Stat("vitality", 8).Sockets(3),
        Jewel(Earring, "Pearl Earring", "Earring", Uncommon, "Main Earring", "Earrings").Stat("dexterity", 2),
        Jewel(Bracelet, "Copper Bracelet", "Bracelet", Common, "Main Ring", "Bracelet").Stat("strength", 1),
    ];

    static ItemRow[] Supplies =>
    [
        Potion(HealingDraught, "Healing Draught", "HealthPotion", Common, "Restores 60 health.", ("health", 60)),
        Potion(ManaDraught, "Mana Draught", "ManaPotion", Common, "Restores 40 mana.", ("mana", 40)),
        Potion(Elixir, "Golden Elixir", "Elixir", Rare, "Restores 250 health and mana.", ("health", 250), ("mana", 250)),
        Thing(Horseshoe, "Lucky Horseshoe", "Consumable", "Horseshoe", Rare, 2000) with
        {
            // The client knows a mount by this word in the middle of its tooltip.
            Tooltip = "Calls your Mount from its grazing, or sends it back.",
        },
        Bag(Pouch, "Belt Pouch", "Pouch", Common, 4),
        Bag(Satchel, "Canvas Satchel", "Bag", Uncommon, 8),
        Bag(Backpack, "Pedlar's Backpack", "Backpack", Rare, BackpackSlots),
        Scroll(AddBonus, "Scroll of Blessing", "Add Bonus", "GreenScroll"),
        Scroll(BoundAddBonus, "Sealed Scroll of Blessing", "Add Bonus", "GoldScroll").Bound(),
        Scroll(ChangeBonus, "Scroll of Fortune", "Change Bonus", "BlueScroll"),
        Scroll(BoundChangeBonus, "Sealed Scroll of Fortune", "Change Bonus", "VioletScroll").Bound(),
        Gem(Ruby, "Ruby", "strength", "Strength +3"),
        Gem(Sapphire, "Sapphire", "intelligence", "Intelligence +3"),
        Gem(Emerald, "Emerald", "dexterity", "Dexterity +3"),
        Gem(Amethyst, "Amethyst", "vitality", "Vitality +3"),
    ];

    /// <summary>
    /// Iron Ore replaces its icon only after Thing has used the name "Ore" for its subtype and
    /// sound, so it keeps both. The fang's lower quality does not touch its price, as Material asks
    /// a flat 4.
    /// </summary>
    static ItemRow[] Materials =>
    [
        Material(IronOre, "Iron Ore", "Ore", "A smith would know what to do with it.") with { Icon = SampleIcons.Ore },
        Material(Pelt, "Thick Pelt", "Pelt", "Warm, once the burrs are out."),
        Material(Fang, "Chipped Fang", "Fang", "Worth a coin or two.") with { Quality = Poor },
        Material(Meat, "Raw Haunch", "Meat", "Best cooked soon."),
        Material(Herb, "Marshleaf", "Herb", "It grows where the pond meets the meadow."),
        Material(Logs, "Ash Logs", "Logs", "Straight in the grain."),
        Thing(Writ, "Writ of Passage", "Material", "RedScroll", Common, 0) with
        {
            Tooltip = "It let you into the valley, and is of no worth to anyone else.",
            Sellable = false,
        },
    ];

    /// <summary>
    /// The icon name serves three ends: the sprite's path, the subtype and, with the type, the
    /// sound. Changing it therefore changes more than the picture, though Gear overwrites the
    /// subtype with its own.
    /// </summary>
    public static ItemRow Thing(int id, string name, string type, string icon, int quality, long cost, int stack = 1) =>
        new(id, name, type)
        {
            Icon = DefinitionIcon.Shipped($"Icons/{icon}"),
            SubType = icon,
            Quality = quality,
            Cost = cost,
            StackLimit = stack,
            GroundModel = GroundModel,
            AudioProfile = SoundOf(type, icon),
        };

    /// <summary>
    /// Arms are tried from the top, so icon names win over the type: the Ember Staff is a "Weapon"
    /// but sounds of wood, while the Runeblade's icon matches no arm and it gets metal by its type.
    /// Armour has no arm for its type, so a new metal piece needs its icon listed or it sounds like
    /// cloth. Gems arrive with type "Ore", iron ore only with that icon, hence the double test.
    /// </summary>
    static int SoundOf(string type, string icon) => icon switch
    {
        "Bow" or "Longbow" or "Staff" or "EmberStaff" or "Arrows" or "Shield" or "Logs" => ItemAudioTable.Wood,
        "Ring" or "SapphireRing" or "Amulet" or "Earring" or "Bracelet" => ItemAudioTable.Trinket,
        "KnightShield" or "Helmet" or "Cuirass" or "Pauldrons" or "Gauntlets" or "Greaves" or "Sabatons" => ItemAudioTable.Metal,
        _ when type is "Weapon" or "Tool" => ItemAudioTable.Metal,
        _ when type == "Ore" || icon == "Ore" => ItemAudioTable.Stone,
        _ => ItemAudioTable.Cloth,
    };

    /// <summary>
    /// Price grows with the cube of quality: Common costs 40 * 8 = 320, Epic 40 * 125 = 5000.
    /// Durability and score grow evenly, 60 and 20 for Common, 150 and 50 for Epic.
    /// </summary>
    public static ItemRow Gear(int id, string name, string type, string icon, int quality, string slot, string subType) =>
        Thing(id, name, type, icon, quality, 40 * quality * quality * quality) with
        {
            Slot = slot,
            SubType = subType,
            Durability = 30 * quality,
            GearScore = 10 * quality,
            EnchantProfile = 1,
        };

    /// <summary>
    /// The damage is kept twice, in Damage and as two Stat effects, so a later with on Damage alone
    /// would leave the effects behind. Display starts as the kind, which Made then prefixes:
    /// "Sword" becomes "Rusty/Sword".
    /// </summary>
    public static ItemRow Weapon(
        int id, string name, string icon, int quality, string kind, (int Least, int Most) damage, string slot = "Main Hand") =>
        (Gear(id, name, "Weapon", icon, quality, slot, kind) with
        {
            Damage = damage,
            Display = kind,
            WeaponProfile = WeaponProfileTable.OfKind(kind),
        })
            .Stat("attack_value_min", damage.Least).Stat("attack_value_max", damage.Most);

    public static ItemRow Worn(
        int id, string name, string icon, int quality, string slot, string kind, int defence, string display = "") =>
        Gear(id, name, "Armor", icon, quality, slot, kind).Stat("defence", defence) with { Display = display };

    /// <summary>
    /// Takes price, slot and score from Gear, then sets its durability and enchant profile back to
    /// 0. A Rare ring thus costs 2560 and scores 40, with no durability.
    /// </summary>
    public static ItemRow Jewel(int id, string name, string icon, int quality, string slot, string kind, string tooltip = "") =>
        Gear(id, name, "Armor", icon, quality, slot, kind) with { Durability = 0, EnchantProfile = 0, Tooltip = tooltip };

    /// <summary>
    /// All potions point at the same Drink ability, so what tells their effect apart is Restores.
    /// The audio profile has to be set here, because SoundOf would give these icons cloth.
    /// </summary>
    public static ItemRow Potion(
        int id, string name, string icon, int quality, string tooltip, params (string, int)[] restores) =>
        Thing(id, name, "Consumable", icon, quality, 4 * quality, stack: 20) with
        {
            Tooltip = tooltip,
            Restores = restores,
            Effects = [new("UseAbility", "Drink", $"{AbilityIds.Drink}")],
            AudioProfile = ItemAudioTable.Potion,
        };

    public static ItemRow Bag(int id, string name, string icon, int quality, int slots) =>
        Thing(id, name, "Bag", icon, quality, 50 * slots) with
        {
            BagSlots = slots,
            Tooltip = $"A bag with {slots} slots. Drag it to a free place on the bar under the inventory.",
        };

    public static ItemRow Scroll(int id, string name, string type, string icon) =>
        Thing(id, name, type, icon, Rare, 500, stack: 50) with
        {
            Tooltip = type == "Add Bonus" ? "Adds a bonus to a piece of gear." : "Changes the bonuses of a piece of gear.",
        };

    /// <summary>
    /// The name doubles as the icon key, so "Ruby" leads to Icons/Ruby. The value is fixed at 3 but
    /// the tooltip is passed in, so each "+3" text must change along with it.
    /// </summary>
    public static ItemRow Gem(int id, string name, string stat, string tooltip) =>
        Thing(id, name, "Ore", name, Rare, 750, stack: 20).Stat(stat, 3) with { SocketType = GemSocket, Tooltip = tooltip };

    public static ItemRow Material(int id, string name, string icon, string tooltip) =>
        Thing(id, name, "Material", icon, Common, 4, stack: 99) with { Tooltip = tooltip };

    /// <summary>
    /// Appends to a copy and leaves the given row as it was. Nothing is merged: the same stat added
    /// twice makes two entries.
    /// </summary>
    public static ItemRow Stat(this ItemRow row, string stat, int value) =>
        row with { Effects = [.. row.Effects, new("Stat", stat, $"{value}")] };

    /// <summary>
    /// Adds to the physical range instead of replacing it: the Rimewood Staff carries 3 to 6 and 7
    /// to 11 side by side.
    /// </summary>
    public static ItemRow Magic(this ItemRow row, int least, int most) =>
        row.Stat("magical_attack_value_min", least).Stat("magical_attack_value_max", most);

    /// <summary>Gives gear the looks of its icon, where those are not its kind's usual ones.</summary>
    public static ItemRow Made(this ItemRow row, string make) => row with { Display = $"{make}/{row.Display}" };

    /// <summary>
    /// One effect carries the number as text, so three sockets are a single entry with "3", and a
    /// second call would add another entry.
    /// </summary>
    public static ItemRow Sockets(this ItemRow row, int count) =>
        row with { Effects = [.. row.Effects, new("Sockets", GemSocket, $"{count}")] };

    /// <summary>
    /// Replaces the whole list, so a second call overrides the first and any other requirement is
    /// lost.
    /// </summary>
    public static ItemRow From(this ItemRow row, int level) => row with { Requirements = [new("Level", "Level", $"{level}")] };

    public static ItemRow Bound(this ItemRow row) => row with { Binding = ItemRow.BindsWhenTaken, Sellable = false };
}
