/*
 * Describes a person as shape numbers and colours, and turns that into a figure. The shapes are
 * gathered by Features and spelled out in Shape, under which PersonMeshes caches the merged mesh,
 * so looks that differ in colour share one mesh. The colours go into a new material on each call.
 * Figure joins the mesh, the material and a fresh set of bones.
 */
namespace Vorlesk.Content;

/// <summary>A whole appearance: which shapes, in which colours.</summary>
public sealed record PersonLook(Physique Physique, Outfit Outfit)
{
    public int Head { get; init; }
    public int Face { get; init; }
    public int Ears { get; init; }
    /// <summary>
    /// Shape 0 is an empty mesh for tusks and beards, so a default look has neither.
    /// </summary>
    public int Tusks { get; init; }
    public int Beard { get; init; }
    /// <summary>
    /// The defaults that depend on the physique or the outfit are worked out only by the
    /// constructor. A copy made using "with" keeps the old value, even if it changes the outfit.
    /// </summary>
    public int Hair { get; init; } = Physique == Physique.Female ? 2 : 0;
    public int Eyebrows { get; init; } = Physique == Physique.Female ? 2 : 0;
    public int Mouth { get; init; } = Physique == Physique.Female ? 2 : 0;

    /// <summary>A helm or a hood, which covers the ears.</summary>
    public int? Helmet { get; init; }

    /// <summary>
    /// Scars, mouth and stubble are derived from this colour in Material.
    /// </summary>
    public Color SkinColor { get; init; } = Color.Hex(0xE2AE8A);
    public Color HairColor { get; init; } = Color.Hex(0x5A3D26);
    public Color EyeColor { get; init; } = Color.Hex(0x3A7FB0);

    /// <summary>The outfit's main cloth.</summary>
    public Color Cloth { get; init; } = Color.Hex(Outfit switch
    {
        Outfit.Leather => 0x4E7D45,
        Outfit.Plate => 0xB03A34,
        Outfit.Robe => 0x5A4AA8,
        Outfit.Fur => 0x9C5A32,
        _ => 0x3E6B9Eu,
    });

    /// <summary>
    /// Whatever alters the mesh must be listed here, or different looks would get the same cached
    /// mesh. With Helmet 1 and Hair 0 the last two entries are (TuckedHair, 0) and (Helmet, 1), and
    /// the ears are left out.
    /// </summary>
    internal IEnumerable<(HeadFeature Feature, int Shape)> Features =>
    [
        (HeadFeature.Head, Head), (HeadFeature.Face, Face), (HeadFeature.Eyes, 0), (HeadFeature.Eyebrows, Eyebrows),
        (HeadFeature.Mouth, Mouth), (HeadFeature.Tusks, Tusks), (HeadFeature.Beard, Beard),
        (Helmet is null ? HeadFeature.Hair : HeadFeature.TuckedHair, Hair),
        Helmet is { } helmet ? (HeadFeature.Helmet, helmet) : (HeadFeature.Ears, Ears),
    ];

    /// <summary>Equal for looks that differ only in colour.</summary>
    internal string Shape => $"{Physique} {Outfit} {string.Join(' ', Features)}";

    /// <summary>A character material with every region filled.</summary>
    public Material Material(string name) => new Material(Shader.Character) { Name = name }
        .With(ColorRegion.Skin, SkinColor)
        .With(ColorRegion.Scar, SkinColor * Color.Hex(0xFAD8D4))
        .With(ColorRegion.Mouth, SkinColor * Color.Hex(0xC88484))
        .With(ColorRegion.Stubble, SkinColor.LerpTo(HairColor, 0.3f))
        .With(ColorRegion.BodyArt, Palette.Water)
        .With(ColorRegion.Hair, HairColor)
        .With(ColorRegion.SecondHair, HairColor)
        .With(ColorRegion.Eyes, EyeColor)
        .With(ColorRegion.Primary, Cloth)
        .With(ColorRegion.Secondary, Color.Hex(0xD9B25C))
        .With(ColorRegion.Tertiary, Outfit == Outfit.Robe ? Cloth.Shaded(0.6f) : Color.Hex(0x6B5F50))
        .With(ColorRegion.LeatherPrimary, Palette.Timber)
        .With(ColorRegion.LeatherSecondary, Color.Hex(0x4C3526))
        .With(ColorRegion.LeatherTertiary, Color.Hex(0xCBBBA0))
        .With(ColorRegion.MetalPrimary, Palette.Steel)
        .With(ColorRegion.MetalSecondary, Palette.Brass)
        .With(ColorRegion.MetalDark, Color.Hex(0x4A505A));

    /// <summary>Bones and one merged mesh: a figure with nothing to swap, and no behaviour yet.</summary>
    public SceneObject Figure(string name)
    {
        // The mesh is skinned to the same bones that are placed in the figure, so moving them
        // moves the body.
        SceneObject bones = Human.Skeleton.Build();
        return new SceneObject(name).With(bones, Human.Skeleton.Skinned(PersonMeshes.Whole(this), Material(name), bones, "Body"));
    }
}
