/*
 * Adds gathered and crafted goods to the icon list, which finds this class through IconSet, by
 * combining the shared shapes of Things with strokes and transforms from IconArt.
 */
using static Vorlesk.Content.IconArt;
using static Vorlesk.Content.Things;

namespace Vorlesk.Content;

/// <summary>What is gathered and what is made of it.</summary>
sealed class CraftIcons : IconSet
{
    static readonly Color starlight = Color.Hex(0x6FE0FF);

    /// <summary>
    /// Later strokes cover earlier ones, so the hide strap lies over the wooden-coloured one and
    /// the spark over the stone.
    /// </summary>
    protected override Sprite[] Draw() =>
    [
        Icon("SilverOre", Ore(Palette.Snow)),
        Icon("StarShard", Shape("M30 3L39 20L25 45L11 32L15 15Z", starlight), Shade("M30 3L39 20L25 45L25 22Z"),
            Shine("M28 7L17 17L14 30L22 21Z")),
        Icon("Straps", Moved(0, -7, Turned(-14, 0.9f, Belt(Wood))), Moved(0, 7, Turned(-14, 0.9f, Belt(Hide)))),
        Icon("Poultice", Bag(Paper), Moved(0, 7, Turned(0, 0.5f, Herb(Green)))),
        Icon("ValleyBlade", Turned(45, 1, Sword(Steel.LerpTo(Green, 0.35f)))),
        Icon("MagicStone", Ore(starlight), Moved(9, -10, Turned(0, 0.5f, Spark(Gold)))),
    ];
}
