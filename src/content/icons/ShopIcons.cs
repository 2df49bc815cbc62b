/*
 * Draws the fixed shop pictures and then adds one tile for each entry in Companions.All, named by
 * its key: a horse's head for a mount, a wolf's head for the others, both in the companion's own
 * colours.
 */
using static Vorlesk.Content.IconArt;
using static Vorlesk.Content.Things;

namespace Vorlesk.Content;

/// <summary>The coin packs, the daily key, the fan that can be minted, and the mounts and pets that come with NFTs.</summary>
sealed class ShopIcons : IconSet
{
    /// <summary>From the smallest pack to the largest.</summary>
    public static string[] CoinPacks => ["KarmaHandful", "KarmaPouch", "KarmaChest"];

    /// <summary>
    /// The packs take their names from CoinPacks by position, so reordering that array would put
    /// the names on the wrong pictures.
    /// </summary>
    protected override Sprite[] Draw() =>
    [
        Icon(CoinPacks[0], Karma(-9, 6, -18), Karma(9, 6, 18), Karma(0, -6, 0)),
        Icon(CoinPacks[1], Bag(Hide), Karma(0, 7, 0), Karma(15, 14, 20)),
        Icon(CoinPacks[2],
            Karma(-10, -6, -20), Karma(10, -6, 20), Karma(0, -11, 0), Shape("M5 22H43V42H5Z", Wood), Shade("M5 35H43V42H5Z"),
            Paired(Shape("M9 22h4v20H9Z", Gold)), Shape("M20 22h8v9h-8Z", Gold)),
        Icon("VorleskKey", Turned(45, 1,
            Cord("M24 18V46M24 45h8M24 38h6", Gold, 3.4f), Shape(Circle(24, 11, 9), Gold),
            Shape(Circle(24, 11, 4), Color.Hex(0x4FD0B8)))),
        Icon("Fan",
            Shape("M24 42 3 21Q24-3 45 21Z", Blue), Shine("M24 42 12 13l12-4ZM24 42 36 13l9 8Z"),
            Line("M24 42 12 13M24 42V9M24 42 36 13", Wood), Shape(Circle(24, 41, 3), Gold)),
        .. Companions.All.Select(companion => companion.IsMount
            ? Tile(companion.Key, Gold, Portraits.HorseHead(companion.Coat, companion.Trim))
            : Tile(companion.Key, Blue, Portraits.WolfHead(companion.Coat, companion.Trim))),
    ];

    /// <summary>
    /// The gem is turned and shrunk before it is moved, so x and y are not scaled by the 0.48.
    /// </summary>
    static string Karma(float x, float y, float degrees) => Moved(x, y, Turned(degrees, 0.48f, Gem(Violet)));
}
