/*
 * Gives names to the template numbers by which ItemFeature finds an item's row in the ItemTable,
 * so that lists such as those in BodyLoot can be written in words. A saved Item holds the number
 * and not the name, so a changed number turns stacks already saved into another kind.
 */
namespace Vorlesk.StandIn;

/// <summary>The template identifiers of the sample world's items. Those of the bonus scrolls are fixed by the client.</summary>
public static class ItemIds
{
    public const int IronSword = 1, OakShield = 2, HealingDraught = 3, IronOre = 4;
    public const int AddBonus = 8, ChangeBonus = 9, BoundAddBonus = 1264, BoundChangeBonus = 1265;
    public const int RustySword = 10, RuneSword = 11, Greatsword = 12, Dagger = 13, Axe = 14, Pickaxe = 15;
    /// <summary>
    /// Arrows must not become 0: Belongings.Ammo holds a template, and 0 there means that no
    /// ammunition is chosen.
    /// </summary>
    public const int Bow = 16, Longbow = 17, Staff = 18, EmberStaff = 19, Arrows = 20, KnightShield = 21;
    public const int Helm = 30, Hood = 31, Hat = 32, Tunic = 33, Jerkin = 34, Cuirass = 35, Robe = 36, Pauldrons = 37;
    public const int Gloves = 38, Gauntlets = 39, Trousers = 40, Greaves = 41, Boots = 42, Sabatons = 43, Windwalkers = 44;
    public const int Belt = 45, Cloak = 46, Ring = 47, SapphireRing = 48, Amulet = 49, Earring = 50, Bracelet = 51;
    public const int MilitiaPlate = 52, MilitiaGreaves = 53, MilitiaSabatons = 54;
    public const int ManaDraught = 55, Elixir = 56, Pouch = 57, Satchel = 58, Backpack = 59, Horseshoe = 60;
    public const int Ruby = 61, Sapphire = 62, Emerald = 63, Amethyst = 64;
    /// <summary>
    /// BodyLoot gives Pelt, Fang or Meat only for the species "Beast", while Herb is among the
    /// supplies that any body may hold.
    /// </summary>
    public const int Pelt = 70, Fang = 71, Meat = 72, Herb = 73, Logs = 74;
    public const int Writ = 100;
}
