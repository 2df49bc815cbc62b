/*
 * Collects the client's icons into one list, kept by name and built when it is first asked for.
 * Gear, Goods and Deeds supply the general icons, and IconSet.DrawAll adds those of each feature.
 * Named looks one up, and AddResources registers them all under the folder. Names must be unique
 * across all these sources, since they are the keys.
 */
using static Vorlesk.Content.IconArt;
using static Vorlesk.Content.Things;

namespace Vorlesk.Content;

/// <summary>The icons that ship with the client. Definitions name them as "Icons/" and the icon's name.</summary>
public static partial class Icons
{
    public const string Folder = "Icons/";

    /// <summary>
    /// Shared with the other part of this class, where Deeds uses ember and frost.
    /// </summary>
    static readonly Color rust = Palette.Rust, ember = Palette.Ember, frost = Palette.Frost;

    /// <summary>
    /// The order of the sources is kept in All. A name that occurs twice makes the constructor
    /// throw, and Lazy keeps that exception and throws it again at each later use, so one duplicate
    /// disables the whole list.
    /// </summary>
    static readonly Lazy<OrderedDictionary<string, Sprite>> byName = new(() =>
        new(Gear().Concat(Goods()).Concat(Deeds()).Concat(IconSet.DrawAll())
            .Select(icon => KeyValuePair.Create(icon.Name, icon))));

    public static IEnumerable<Sprite> All => byName.Value.Values;

    /// <summary>
    /// Takes the bare name, without the folder, and throws KeyNotFoundException for one that is not
    /// in the list.
    /// </summary>
    public static Sprite Named(string name) => byName.Value[name];

    /// <summary>
    /// Reading All builds the complete list, so this is where the drawing starts if nothing has
    /// asked for an icon before.
    /// </summary>
    public static void AddResources()
    {
        foreach (Sprite icon in All)
            Resources.Add(Folder + icon.Name, () => icon);
    }

    /// <summary>
    /// Expects strokes that stand upright and turns them 45 degrees clockwise, so the top middle,
    /// 24 0, comes to about 41 7. Moves made inside happen before the turn: the two arrows, shifted
    /// by 5 to either side, stay parallel, and the dagger slides along its own length.
    /// </summary>
    static Sprite Weapon(string name, params string[] upright) => Icon(name, Turned(45, 1, upright));

    static Sprite[] Gear() =>
    [
        Weapon("RustySword", Sword(rust, tip: 1)), Weapon("Sword", Sword(Steel)),
        Weapon("RuneSword", Sword(frost), Line("M24 8V29", Color.White, 1.2f)),
        Weapon("Greatsword", Sword(Steel, half: 5.5f)), Weapon("Dagger", Moved(0, -6, Sword(Steel, tip: 12, half: 3))),
        Weapon("Axe", Axe(Steel)), Weapon("Pickaxe", Pick(Steel)), Weapon("Bow", Bow(Wood)), Weapon("Longbow", Bow(Gold)),
        Weapon("Staff", Staff(frost)), Weapon("EmberStaff", Staff(ember)),
        Weapon("Arrows", Moved(-5, 0, Arrow(Red)), Moved(5, 0, Arrow(Paper))),
        Icon("Shield", RoundShield(Red)), Icon("KnightShield", Shield(Blue)),
        Icon("Helmet", Helmet(Steel)), Icon("Hood", Hood(Green.Shaded(0.8f))), Icon("Hat", Hat(Violet)),
        Icon("Tunic", Mantle(Color.Hex(0xCBBBA0))), Icon("Jerkin", Shirt(Hide, sleeves: Color.Hex(0x8C2F39))),
        Icon("Cuirass", Cuirass(Steel)), Icon("Robe", Robe(Paper)),
        Icon("Pauldrons", Pauldron(Steel)), Icon("Gloves", Glove(Hide)), Icon("Gauntlets", Glove(Steel)),
        Icon("Trousers", Trousers(Hide)), Icon("Greaves", Trousers(Steel)), Icon("Boots", Boot(Hide)),
        Icon("Sabatons", Boot(Steel.Shaded(0.82f))),
        Icon("Belt", Belt(Hide)), Icon("Cloak", Cloak(Red)), Icon("Ring", Ring(Red)), Icon("SapphireRing", Ring(Blue)),
        Icon("Amulet", Amulet(Green)), Icon("Earring", Earring(Violet)), Icon("Bracelet", Bracelet(Blue)),
    ];

    /// <summary>
    /// In the dust, the two small sparks are scaled about the middle and then moved, so their
    /// centres lie at 37 11 and 11 37, on opposite corners of the large one.
    /// </summary>
    static Sprite[] Goods() =>
    [
        Icon("HealthPotion", Potion(Red)), Icon("ManaPotion", Potion(Blue)), Icon("Elixir", Potion(Gold)),
        Icon("Pouch", Bag(Palette.Straw)), Icon("Bag", Bag(Green.Shaded(0.8f))), Icon("Backpack", Backpack(Hide)),
        Icon("Ruby", Gem(Red)), Icon("Sapphire", Gem(Blue)), Icon("Emerald", Gem(Green)), Icon("Amethyst", Gem(Violet)),
        Icon("RedScroll", Scroll(Red)), Icon("BlueScroll", Scroll(Blue)), Icon("GreenScroll", Scroll(Green)),
        Icon("VioletScroll", Scroll(Violet)), Icon("GoldScroll", Scroll(Gold)), Icon("Book", Book(Red.Shaded(0.8f))),
        Icon("Ore", Ore(ember)), Icon("Ingot", Ingot(Steel)), Icon("Pelt", Pelt(Palette.Rock.Shaded(1.25f))),
        Icon("Hide", Pelt(Hide)),
        Icon("Fang", Fang()), Icon("Meat", Meat()), Icon("Herb", Herb(Green)), Icon("Logs", Logs()),
        Icon("Horseshoe", Horseshoe()),
        Icon("Dust", Turned(0, 0.8f, Spark(Violet)), Moved(13, -13, Turned(0, 0.35f, Spark(frost))),
        Moved(-13, 13, Turned(0, 0.3f, Spark(frost)))),
        Icon("GoldCoin", Coin(Gold)), Icon("SilverCoin", Coin(Steel)), Icon("CopperCoin", Coin(Color.Hex(0xC87C48))),
        Icon("Token", Coin(Color.Hex(0x4FD0B8))), Icon("Crystal", Gem(frost)),
    ];
}
