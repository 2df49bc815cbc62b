/*
 * Composes heads of people and animals out of tinted path fragments on a 48-unit grid, layered
 * back to front. A PersonLook goes through Of, which adds Face and returns a named sprite, whereas
 * the two animal-head methods return bare markup, so that ShopIcons can put the same heads on its
 * own tiles. AddResources must run before a portrait can be loaded by its path, and Portrayed sets
 * one on a figure's template.
 */
using static Vorlesk.Content.IconArt;

namespace Vorlesk.Content;

/// <summary>Heads and shoulders for the unit frames and the character screens.</summary>
public static class Portraits
{
    /// <summary>
    /// Static initialisers run from top to bottom, so these colours must stay above the portraits;
    /// below them, they would still be default values when the looks are made.
    /// </summary>
    static readonly Color Eye = Color.Hex(0x14161C), Ivory = Color.Hex(0xF4EEDC);
    static readonly Color Tanned = Color.Hex(0xB9805A), Dark = Color.Hex(0x7E5238);
    static readonly Color Fair = Color.Hex(0xDDB866), Auburn = Color.Hex(0xA5482A), Raven = Color.Hex(0x2B2630);

    /// <summary>What a new character of each physique can choose from.</summary>
    public static IReadOnlyList<Sprite> Men { get; } =
    [
        Of("Male1", new(Physique.Male, Outfit.Plate)),
        Of("Male2", new(Physique.Male, Outfit.Leather) { Beard = 1, HairColor = Auburn }),
        Of("Male3", new(Physique.Male, Outfit.Robe) { SkinColor = Dark, HairColor = Raven }),
        Of("Male4", new(Physique.Male, Outfit.Fur) { SkinColor = Tanned, Beard = 1, HairColor = Steel }),
    ];

    /// <inheritdoc cref="Men"/>
    public static IReadOnlyList<Sprite> Women { get; } =
    [
        Of("Female1", new(Physique.Female, Outfit.Plate) { HairColor = Fair }),
        Of("Female2", new(Physique.Female, Outfit.Leather) { HairColor = Auburn }),
        Of("Female3", new(Physique.Female, Outfit.Robe) { SkinColor = Dark, HairColor = Raven }),
        Of("Female4", new(Physique.Female, Outfit.Fur) { SkinColor = Tanned }),
    ];

    public static Sprite Wolf { get; } = Tile("Wolf", Blue, WolfHead(Color.Hex(0x8E95A3), Color.Hex(0x6F7582)));

    /// <summary>
    /// Tusks, eyes and nostrils come last because they lie on the snout and head. Their coordinates
    /// are for the left side, and Paired adds the right.
    /// </summary>
    public static Sprite Boar { get; } = Tile("Boar", Green,
        Paired(Shape("M11 21 6 7l13 6Z", Hide.Shaded(0.7f))), Shape("M24 8 36 14l4 16-8 12H16L8 30l4-16Z", Hide.Shaded(0.85f)),
        Shape("M17 33q0-6 7-6t7 6-7 6-7-6Z", Color.Hex(0xD59A86)),
        Paired(Shape("M16 39Q7 37 9 26q3 7 8 8Z", Ivory), Tone(Circle(17, 21, 1.7f), Eye), Tone(Circle(21.5f, 33, 1.4f), Eye)));

    public static Sprite Horse { get; } = Tile("Horse", Gold, HorseHead(Wood, Raven));

    /// <summary>
    /// The ears go first so that the head covers their roots. Muzzle, eyes and nose keep fixed
    /// colours whatever the coat.
    /// </summary>
    public static string WolfHead(Color coat, Color ears) => string.Concat(
        Paired(Shape("M10 22 9 5l12 9Z", ears)), Shape("M24 11 37 16l5 14-9 5-4 8H19l-4-8-9-5 5-14Z", coat),
        Tone("M24 22l5 10-1 10h-8l-1-10Z", Steel), Paired(Shape("M14 22l7 3-5 2Z", Gold)), Shape("M21 35h6l-3 4Z", Eye));

    /// <summary>
    /// This is a side view with the muzzle to the left, so nothing is paired. The mane lies behind
    /// the neck and shows where it reaches x 43 against the neck's 37.
    /// </summary>
    public static string HorseHead(Color coat, Color mane) => string.Concat(
        Shape("M27 8q15 4 16 38H32Z", mane), Shape("M21 4l6 7q10 9 10 35H19l4-18-10 7-7-6 13-17Z", coat),
        Tone(Circle(21, 18, 1.6f), Eye), Tone(Circle(10.5f, 29, 1.1f), Eye));

    public static void AddResources()
    {
        // The name completes the resource path, so names must differ across these lists. Each pass
        // has its own loop variable, so each callback returns its own sprite.
        foreach (Sprite portrait in Men.Concat(Women).Concat([Wolf, Boar, Horse]))
            Resources.Add(PortraitManager.ResourceFolder + portrait.Name, () => portrait);
    }

    /// <summary>Gives a figure's template the picture that the unit frames show of it.</summary>
    public static SceneObject Portrayed(this SceneObject figure, Sprite portrait) =>
        figure.Set<ZuvanMobAppearance>(appearance => appearance.portraitIcon = portrait);

    /// <summary>The portrait that goes with a figure.</summary>
    public static Sprite Of(string name, PersonLook look)
    {
        bool longHair = look is { Physique: Physique.Female, Helmet: null };
        // Parts that a look lacks become empty strings, which keeps the order of the layers fixed.
        // The helmet comes after the face, and its rim at y 19 covers the brows at 18.4.
        return Tile(name, look.Cloth.LerpTo(Blue, 0.35f), () =>
        [
            longHair ? Shape("M12 20Q11 5 24 5t12 15l2 18H10Z", look.HairColor.Shaded(0.8f)) : "",
            Shape("M6 46q1-10 13-11h10q12 1 13 11Z", look.Cloth),
            look.Outfit is Outfit.Plate or Outfit.Fur
                ? Paired(Shape("M4 46q0-11 11-11l2 11Z", look.Outfit == Outfit.Plate ? Steel : Paper))
                : Paired(Line("M17 36l7 9", Gold)),
            Shape("M20 29v7l4 4 4-4v-7Z", look.SkinColor.Shaded(0.85f)),
            Paired(Shape(look.Ears > 0 ? "M16 25 8 15l8 4Z" : Circle(15, 22, 2.2f), look.SkinColor)),
            Shape("M15 16q0-8 9-8t9 8v8q-2 9-9 9t-9-9Z", look.SkinColor),
            look.Beard > 0 ? Shape("M15 24q4 3 9 1 5 2 9-1 0 13-9 14-9-1-9-14Z", look.HairColor) : "",
            Face(look),
            look.Helmet is null
                ? Shape("M14 20Q12 5 24 5t10 15q-2-3-4-7-6 3-12 1Z", look.HairColor)
                : Shape("M13 19Q13 4 24 4t11 15h-9l-2 4-2-4Z", Steel),
        ]);
    }

    /// <summary>
    /// The mouth is centred on x 24 and so stays outside Paired. The iris must follow the white, or
    /// that would hide it; at 20.2 against 20 it sits slightly nearer the nose.
    /// </summary>
    static string Face(PersonLook look) => Line("M22 28.5q2 1.2 4 0", look.SkinColor.Shaded(0.5f), 1.2f) + Paired(
        Tone(Circle(20, 21.5f, 1.9f), Ivory),
        Tone(Circle(20.2f, 21.5f, 1.25f), look.EyeColor.Shaded(0.6f)),
        Line("M17.8 18.4h4", look.HairColor.Shaded(0.7f), 1.2f),
        look.Tusks > 0 ? Tone("M19.5 30l.5-4.5 2 4Z", Ivory) : "");
}
