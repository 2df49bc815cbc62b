using System.Collections.Concurrent;

namespace Vorlesk.Content;

/// <summary>What can be on a head. Each has several numbered shapes.</summary>
public enum HeadFeature
{
    Head,
    Face,
    Eyes,
    Eyebrows,
    Mouth,
    Ears,
    Tusks,
    Hair,

    /// <summary>The hair in the same style, as headgear leaves it.</summary>
    TuckedHair,
    Beard,
    Helmet,
}

/// <summary>The swappable parts of people, skinned to <see cref="Human.Skeleton"/>. Each mesh is made on first use.</summary>
public static class PersonMeshes
{
    static readonly ConcurrentDictionary<string, Mesh> made = new();

    public static Mesh Of(BodyPart part, Physique physique, Outfit outfit) =>
        Cached($"{part} {physique} {outfit}", m => new Tailor(m, physique, outfit).Draw(part));

    public static Mesh Of(HeadFeature feature, Physique physique, int shape) =>
        Cached($"{feature} {physique} {shape}", m => Draw(m, feature, physique, shape));

    /// <summary>A whole person in one mesh, for those whose parts never change.</summary>
    public static Mesh Whole(PersonLook look) => Cached(look.Shape, m =>
    {
        foreach (BodyPart part in Enum.GetValues<BodyPart>())
            new Tailor(m, look.Physique, look.Outfit).Draw(part);
        DrawHead(m, look);
    });

    /// <summary>Several body parts in one mesh.</summary>
    public static Mesh Joined(Physique physique, Outfit outfit, params BodyPart[] parts) =>
        Cached($"{string.Join('+', parts)} {physique} {outfit}", m => Array.ForEach(parts, new Tailor(m, physique, outfit).Draw));

    /// <summary>A head with all that is on it, in one mesh.</summary>
    public static Mesh WholeHead(PersonLook look) => Cached($"Head of {look.Shape}", m => DrawHead(m, look));

    /// <summary>A body part whose bare skin wears the main colour, which is all that worn armour learns of its wearer.</summary>
    public static Mesh Armour(BodyPart part, Physique physique, Outfit outfit) =>
        made.GetOrAdd($"Armour {part} {physique} {outfit}", WithSkinInMainColor, Of(part, physique, outfit));

    public static Mesh Cloak(Physique physique) =>
        Cached($"Cloak {physique}", m => new Tailor(m, physique, Outfit.Tunic).Cloak());

    /// <summary>Shape 0 of the beard and of the tusks is an empty mesh.</summary>
    public static int ShapesOf(HeadFeature feature) => feature switch
    {
        HeadFeature.Head => Heads.Shapes,
        HeadFeature.Face => Heads.Faces,
        HeadFeature.Eyes => Heads.EyeShapes,
        HeadFeature.Eyebrows => Heads.Brows,
        HeadFeature.Mouth => Heads.Mouths,
        HeadFeature.Ears => Heads.EarShapes,
        HeadFeature.Tusks => Heads.TuskShapes,
        HeadFeature.Hair or HeadFeature.TuckedHair => Hairstyles.Styles,
        HeadFeature.Beard => Hairstyles.Beards,
        _ => Hairstyles.Helmets,
    };

    static Mesh Cached(string name, Action<MeshBuilder> draw) => made.GetOrAdd(name, Human.Skeleton.Mesh, draw);

    static Mesh WithSkinInMainColor(string name, Mesh plain) => new()
    {
        Name = name,
        Positions = plain.Positions,
        Indices = plain.Indices,
        Normals = plain.Normals,
        Colors = plain.Colors,
        Weights = plain.Weights,
        BindPoses = plain.BindPoses,
        Regions = [.. plain.Regions!.Select(region => region == ColorRegion.Skin ? ColorRegion.None : region)],
    };

    static void DrawHead(MeshBuilder m, PersonLook look)
    {
        foreach (var (feature, shape) in look.Features)
            Draw(m, feature, look.Physique, shape);
    }

    static void Draw(MeshBuilder m, HeadFeature feature, Physique physique, int shape)
    {
        m.Bind(Human.Skeleton.Rigid(Human.Head));
        switch (feature)
        {
            case HeadFeature.Head: Heads.Head(m, physique, shape); break;
            case HeadFeature.Face: Heads.Face(m, shape); break;
            case HeadFeature.Eyes: Heads.Eyes(m, physique, shape); break;
            case HeadFeature.Eyebrows: Heads.Eyebrows(m, shape); break;
            case HeadFeature.Mouth: Heads.Mouth(m, shape); break;
            case HeadFeature.Ears: Heads.Ears(m, shape); break;
            case HeadFeature.Tusks: Heads.Tusks(m, shape); break;
            case HeadFeature.Hair: Hairstyles.Style(m, shape); break;
            case HeadFeature.TuckedHair: Hairstyles.Tucked(m, shape); break;
            case HeadFeature.Beard: Hairstyles.Beard(m, shape); break;
            case HeadFeature.Helmet: Hairstyles.Helmet(m, shape); break;
        }
    }
}
