/*
 * Supplies the category tree that the auction window takes as its menu filter. Tree nests nodes
 * made by three helpers, which pair a caption with a search value and mark the node with the
 * searchType that the value belongs to.
 */
namespace Vorlesk.Content;

/// <summary>The auction house's category tree: item types, then slots, then kinds.</summary>
static class AuctionCategories
{
    /// <summary>
    /// The caption is what the player reads and the second string is the search value, so "Gems"
    /// can be reworded while "Ore" must stay. Depth does not tell the search type: rings and
    /// necklaces are kinds placed directly under Armour, with no slot between.
    /// </summary>
    public static List<menuTree> Tree() =>
    [
        Type("Everything", ""),
        Type("Weapons", "Weapon",
            Slot("One-handed", "Main Hand", Kind("Swords", "Sword"), Kind("Axes", "Axe")),
            Slot("Either hand", "Any Hand", Kind("Daggers", "Dagger")),
            Slot("Two-handed", "Two Hand", Kind("Greatswords", "Greatsword"), Kind("Bows", "Bow"), Kind("Staves", "Staff"))),
        Type("Armour", "Armor",
            Slot("Head", "Head"),
            Slot("Shoulders", "Shoulder"),
            Slot("Chest", "Chest"),
            Slot("Back", "Back"),
            Slot("Hands", "Hands"),
            Slot("Waist", "Waist"),
            Slot("Legs", "Legs"),
            Slot("Feet", "Feet"),
            Slot("Shields", "Off Hand"),
            Kind("Necklaces", "Necklaces"),
            Kind("Earrings", "Earrings"),
            Kind("Bracelets", "Bracelet"),
            Kind("Rings", "Ring")),
        Type("Consumables", "Consumable"),
        Type("Materials", "Material"),
        Type("Gems", "Ore"),
        Type("Blessings", "Add Bonus"),
        Type("Fortunes", "Change Bonus"),
        Type("Bags", "Bag"),
        Type("Tools", "Tool"),
        Type("Ammunition", "Ammo"),
    ];

    static menuTree Type(string name, string value, params menuTree[] under) => new(name, value, searchType.Type, under);

    static menuTree Slot(string name, string value, params menuTree[] under) => new(name, value, searchType.Slot, under);

    /// <summary>
    /// Takes no children, so a kind ends its branch.
    /// </summary>
    static menuTree Kind(string name, string value) => new(name, value, searchType.SubType);
}
