/*
 * Draws the rank, ammunition, reaction and portrait pictures as vector shapes. Each sprite is made
 * once, when the class is initialised, and then shared by the frames that show it.
 */
using static Vorlesk.Content.IconArt;

namespace Vorlesk.Content;

/// <summary>The small pictures of the unit frames and the bars.</summary>
static class CombatSigns
{
    /// <summary>
    /// Loaded and Spent share this outline, so a pip keeps its shape when its sprite changes and
    /// only the colour and shine differ.
    /// </summary>
    const string ArrowShape = "M24 2l12 16h-8v14l6 6v8l-10-5-10 5v-8l6-6V18h-8Z";

    public static Sprite Crown { get; } = Icon("Crown", Shape("M7 38 4 13l12 10 8-15 8 15 12-10-3 25Z", Gold));

    public static Sprite Star { get; } = Icon("Star", Shape("m24 3 6 14 15 1-11 11 3 15-13-8-13 8 3-15L3 18l15-1Z", Steel));

    public static Sprite Loaded { get; } = Icon("Loaded", Shape(ArrowShape, Gold), Shine("M24 2v16H12Z"));

    public static Sprite Spent { get; } = Icon("Spent", Shape(ArrowShape, Theme.Line));

    public static Sprite Friendly { get; } = Light("Friendly", Theme.Good);

    public static Sprite Neutral { get; } = Light("Neutral", Theme.Accent);

    public static Sprite Hostile { get; } = Light("Hostile", Theme.Bad);

    /// <summary>For someone who has no portrait.</summary>
    public static Sprite Stranger { get; } = Tile("Stranger", Theme.Line,
        Shape("M7 46q1-13 17-13t17 13Z", Theme.Muted), Shape(Circle(24, 20, 10), Theme.Muted));

    /// <summary>
    /// The three reaction lights differ only in colour. The shine comes after the disc and sits up
    /// and to the left of its centre at 24, 24.
    /// </summary>
    static Sprite Light(string name, Color color) => Icon(name, Shape(Circle(24, 24, 20), color), Shine(Circle(18, 17, 7)));
}
